import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { BOX_BORDER_COLOR, DARK_BLUE, INPUT_BG_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { type Drawing, images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { Button } from '@/ui/buttons/ButtonV2';
import { SheetText, SheetTitle } from '@/ui/sheets/parts';

const { TryTazuData, TryTazuVoice } = images.svgImages;

const Tile = ({ Picture, label, amount }: { Picture: Drawing; label: string; amount: string }) => (
  <View style={styles.tile}>
    <Picture width={32} height={32} />
    <View style={styles.words}>
      <SheetText style={styles.label}>{label}</SheetText>
      <SheetText style={styles.amount}>{amount}</SheetText>
    </View>
  </View>
);

type Props = {
  title?: string;
  titleTextStyle?: StyleProp<TextStyle>;
  message: string;
  messageTextStyle?: StyleProp<TextStyle>;
  weeklyTrialPlan?: Partial<Pick<PlanCombination, 'data' | 'voice'>>;
  confirmButtonText: string;
  confirmButtonTextId?: string;
  confirmButtonStyle?: StyleProp<ViewStyle>;
  confirmButtonTextStyle?: StyleProp<TextStyle>;
  onConfirmPress: () => void;
};

/** What the week of trial costs and includes. */
export const TryTazuSheetView = ({
  title,
  message,
  weeklyTrialPlan = {},
  confirmButtonTextId = 'confirmButton',
  ...props
}: Props) => (
  <View style={styles.sheet}>
    <View style={styles.handle} />
    {!!title && <SheetTitle style={[styles.title, props.titleTextStyle]}>{title}</SheetTitle>}
    <SheetText style={[styles.message, props.messageTextStyle]}>{message}</SheetText>
    <View style={styles.tiles}>
      <Tile
        Picture={TryTazuData}
        label={strings('try_tazu_data')}
        amount={formate(strings('try_tazu_data_balance'), weeklyTrialPlan.data ?? 0)}
      />
      <Tile
        Picture={TryTazuVoice}
        label={strings('try_tazu_voice')}
        amount={formate(strings('try_tazu_mins_balance'), weeklyTrialPlan.voice ?? 0)}
      />
    </View>
    <Button
      text={props.confirmButtonText}
      onPress={props.onConfirmPress}
      style={[styles.button, props.confirmButtonStyle]}
      textStyle={props.confirmButtonTextStyle}
      testID={confirmButtonTextId}
    />
  </View>
);

const styles = StyleSheet.create({
  sheet: { flex: 1, alignItems: 'center', justifyContent: 'space-between', padding: normalize(20) },
  handle: { width: normalize(60), height: 5, borderRadius: 3, backgroundColor: BOX_BORDER_COLOR },
  title: { fontSize: normalize(18) },
  message: { fontSize: normalize(15), lineHeight: normalize(22) },
  tiles: { flexDirection: 'row', alignSelf: 'stretch', gap: 15 },
  tile: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: normalize(70),
    paddingHorizontal: 10,
    borderRadius: 10,
    backgroundColor: INPUT_BG_COLOR,
  },
  words: { flex: 1, alignItems: 'flex-start' },
  label: { fontSize: normalize(13) },
  amount: { fontFamily: Gilroy.Bold, fontSize: normalize(16) },
  button: { width: '100%', marginTop: 0, backgroundColor: DARK_BLUE },
});
