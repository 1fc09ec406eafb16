import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { COLOR_TEXT, DARK_BLUE } from '@/theme/colors';
import { extraImages, images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { SheetButton, SheetText, SheetTitle } from '@/ui/sheets/parts';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { TextButton } from '../TextButton';

const { promo_hand: Hand } = extraImages;
const { greenTick: Tick } = images.svgImages.general;

const sheets = {
  info: {
    title: 'friends_family_promo_modal_title',
    titleId: 'friendsFamilyPromoModalTitleId',
    buttonId: 'friendsFamilySkipModalButtonId',
  },
  skip: {
    title: 'friends_family_skip_modal_title',
    titleId: 'friendsFamilySkipModalTitleId',
    buttonId: 'friendsFamilyPromoModalButtonId',
  },
} as const;

type Props = { ref: Ref<SheetHandle>; onYesIWantPress: () => void };
type SkipProps = { onNotInterestedPress: () => void };

function PromoSheet({
  ref,
  kind,
  onYesIWantPress,
  onNotInterestedPress,
}: Props & Partial<SkipProps> & { kind: keyof typeof sheets }) {
  const { title, titleId, buttonId } = sheets[kind];
  return (
    <BottomSheet ref={ref} name={strings(title)}>
      <View style={styles.content}>
        <Hand width="100%" height={normalize(185)} />
        <SheetTitle testID={titleId}>{strings(title)}</SheetTitle>
        {kind === 'skip' && (
          <SheetText style={styles.text} testID="friendsFamilyPromoModalInfoTextId">
            {strings('friends_family_promo_modal_modal_text')}
          </SheetText>
        )}
        {([1, 2, 3] as const).map(line => (
          <View key={line} style={styles.line}>
            <Tick width={20} height={20} />
            <SheetText
              style={[styles.text, styles.lineText]}
              testID={`friendsFamilyAddFriendModalListText${line}Id`}
            >
              {strings(`friends_family_promo_modal_list_text${line}`)}
            </SheetText>
          </View>
        ))}
      </View>
      <SheetButton
        text={strings('friends_family_skip_modal_button1_text')}
        onPress={onYesIWantPress}
        style={[styles.button, kind === 'skip' && styles.aboveLink]}
        testID={buttonId}
      />
      {onNotInterestedPress && (
        <TextButton
          text={strings('friends_family_skip_modal_button2_text')}
          onPress={onNotInterestedPress}
          color={COLOR_TEXT}
          testID="friendsFamilyNotInterestedId"
        />
      )}
    </BottomSheet>
  );
}

export const FriendsFamilyInfoModal = (props: Props) => <PromoSheet {...props} kind="info" />;

export const FriendsFamilySkipModal = (props: Props & SkipProps) => <PromoSheet {...props} kind="skip" />;

const styles = StyleSheet.create({
  content: { gap: 12 },
  text: { fontSize: normalize(14) },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  lineText: { flex: 1, textAlign: 'left' },
  button: { marginTop: 20, backgroundColor: DARK_BLUE },
  aboveLink: { marginBottom: 4 },
});
