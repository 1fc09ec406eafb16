import { StyleSheet, View } from 'react-native';
import { decodeName } from '@/features/profile/state/displayName';
import { isRTL, strings } from '@/i18n/locale';
import { MEMBER_STATUS } from '@/services/constants/products';
import { formate } from '@/services/format/formate';
import {
  ACTIVE_USER_GREEN,
  COLOR_BLACK,
  COLOR_PURPLE,
  COLOR_WHITE,
  DUE_BALACE_BG,
  ERROR_COLOR_V2,
  GREYISH_BROWN,
  LIGHT_GREY_SHADE,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { extraImages } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { CancelIcon, InfoIcon } from '@/ui/icons';
import { ProgressImage } from '@/ui/ProgressImage';
import { Notice } from '@/ui/screens/Notice';
import type { CugMember } from '../state/friendsAndFamily';
import { getImageSourceForMember } from './members';

const { promo_hand: PromoHand } = extraImages;

// In Arabic and Kurdish the tokens' text has its figure first: it reads well only when set from the left.
const LEFT_TO_RIGHT_MARK = '\u200E';

const Activity = ({ isActive }: { isActive: boolean }) => (
  <AppText style={[styles.text, { color: isActive ? ACTIVE_USER_GREEN : DUE_BALACE_BG }]}>
    {strings(isActive ? 'friends_family_status_active' : 'friends_family_status_inactive')}
  </AppText>
);

type StatusProps = { isActive: boolean; tokens: number; onInfoPress: () => void };

/** The line that can be pressed offers the add-on, or explains the tokens to whoever has it. */
export function StatusCard({ isActive, tokens, onInfoPress }: StatusProps) {
  const status = (
    <View style={styles.status}>
      <AppText style={styles.text}>{strings('friends_family_status')}</AppText>
      <Activity isActive={isActive} />
    </View>
  );
  return (
    <>
      <View style={styles.card}>
        {isActive && <View style={[styles.line, styles.divided]}>{status}</View>}
        <AppTouchable onPress={onInfoPress} style={styles.line} testID="friendsFamilySettingsInfoId">
          {isActive ? (
            <View style={styles.wide}>
              <AppText style={[styles.text, styles.tokens]}>
                {LEFT_TO_RIGHT_MARK + formate(strings('friends_family_change_tokens'), tokens)}
              </AppText>
              <AppText style={styles.hint}>{strings('friends_family_change_tokens_description')}</AppText>
            </View>
          ) : (
            status
          )}
          <InfoIcon size={normalize(22)} color={COLOR_PURPLE} />
        </AppTouchable>
      </View>
      {isActive && (
        <AppText role="heading" style={[styles.text, styles.heading]}>
          {strings('friends_family_list_header')}
        </AppText>
      )}
    </>
  );
}

export function MemberRow({ member, onRemove }: { member: CugMember; onRemove: () => void }) {
  const name = decodeName(member.name ?? '') || member.msisdn;
  return (
    <View style={[styles.card, styles.line]}>
      <ProgressImage
        source={getImageSourceForMember(member)}
        style={styles.picture}
        imageStyle={styles.picture}
      />
      <View style={styles.wide}>
        <AppText numberOfLines={1} ellipsizeMode={isRTL() ? 'head' : 'tail'} style={styles.text}>
          {name}
        </AppText>
        {!!member.status && <Activity isActive={member.status === MEMBER_STATUS.ACTIVE} />}
      </View>
      <AppTouchable
        accessibilityLabel={formate(strings('spoken_remove_friend'), name)}
        hitSlop={10}
        onPress={onRemove}
      >
        <CancelIcon size={normalize(25)} color={ERROR_COLOR_V2} />
      </AppTouchable>
    </View>
  );
}

export const Welcome = () => (
  <>
    <PromoHand width={normalize(230)} height={normalize(195)} style={styles.welcome} />
    <Notice
      hasPicture={false}
      title={strings('friends_family_empty_state_description_title')}
      texts={[
        strings('friends_family_empty_state_description_text1'),
        strings('friends_family_empty_state_description_text2'),
      ]}
    />
  </>
);

export const EmptyList = () => (
  <AppText style={[styles.text, styles.empty]}>
    {strings('friends_family_empty_state_placeholder_text')}
  </AppText>
);

const styles = StyleSheet.create({
  card: { marginBottom: normalize(10), borderRadius: normalize(10), backgroundColor: COLOR_WHITE },
  line: { flexDirection: 'row', alignItems: 'center', gap: normalize(12), padding: normalize(14) },
  divided: { borderBottomWidth: 1, borderColor: LIGHT_GREY_SHADE },
  status: { flex: 1, flexDirection: 'row', gap: normalize(6) },
  wide: { flex: 1, gap: normalize(3) },
  text: { fontFamily: Gilroy.Semibold, fontSize: normalize(15), color: COLOR_BLACK, textAlign: 'left' },
  tokens: { alignSelf: 'flex-start', writingDirection: 'ltr' },
  hint: { fontFamily: Gilroy.Medium, fontSize: normalize(12), color: GREYISH_BROWN, textAlign: 'left' },
  heading: { marginVertical: normalize(12), fontFamily: Gilroy.Bold, fontSize: normalize(18) },
  picture: { width: normalize(40), height: normalize(40), borderRadius: normalize(20) },
  welcome: { alignSelf: 'center' },
  empty: { marginVertical: normalize(15), color: GREYISH_BROWN, textAlign: 'center' },
});
