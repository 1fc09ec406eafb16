import { Linking, StyleSheet, View } from 'react-native';
import type { UserProfile } from '@/features/profile/state/profile';
import { isRTL } from '@/i18n/direction';
import { getLocaleInitials, isAppLangKurdish, strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { encodeText } from '@/services/format/encodeText';
import { formate } from '@/services/format/formate';
import { logError } from '@/services/logger';
import { useAppNavigation } from '@/services/navigation';
import { readRemoteVariables } from '@/services/remoteVariables';
import { PIN_VOUCHERS } from '@/services/routes';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import { useAppSelector } from '@/services/state/appState';
import { DISABLE_HOME_CONTROL_COLOR, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { type Drawing, images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { useLocks } from '../state/locks';

const { rewardIcon, voucherIcon } = images.svgImages;

type LinkProps = { text: TextKey; Icon: Drawing; onPress: () => void; testID?: string };

const Link = ({ text, Icon, onPress, testID }: LinkProps) => {
  const { isLocked } = useLocks();
  const color = isLocked ? DISABLE_HOME_CONTROL_COLOR : VIOLET_COLOR;
  return (
    <AppTouchable
      style={styles.link}
      disabled={isLocked}
      onPress={onPress}
      accessibilityRole="link"
      testID={testID}
    >
      <Icon width={normalize(22)} height={normalize(22)} color={color} />
      <AppText style={[styles.text, isAppLangKurdish() && styles.kurdishText, { color }]}>
        {strings(text)}
      </AppText>
    </AppTouchable>
  );
};

/** The ways to the partners' rewards and voucher shop, for whoever has a plan. */
export const PartnerLinks = ({ profile }: { profile: UserProfile | null }) => {
  const isRewardEligible = useAppSelector(state => Boolean(state.profileReducer.userReward?.isEligible));
  const { navigate } = useAppNavigation();

  const openRewards = () => {
    logEventInUXCam(UxCamEvents.Rewards);
    const { mediaworldGiftURL } = readRemoteVariables();
    const address = formate(mediaworldGiftURL, encodeText(profile?.phoneNo), getLocaleInitials());
    Linking.openURL(address).catch(logError);
  };
  const openVouchers = () => {
    const { mediaworldVoucherURL, mediaworldVoucherURLArabic } = readRemoteVariables();
    navigate(PIN_VOUCHERS, { url: isRTL() ? mediaworldVoucherURLArabic : mediaworldVoucherURL });
  };

  return (
    <View style={styles.row}>
      {isRewardEligible && (
        <Link text="rewards" Icon={rewardIcon} onPress={openRewards} testID="homerewardBtnId" />
      )}
      <Link text="vouchers" Icon={voucherIcon} onPress={openVouchers} />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-around' },
  link: { flexDirection: 'row', alignItems: 'center', paddingVertical: normalize(6) },
  text: {
    marginStart: normalize(8),
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(16),
    lineHeight: normalize(19.15),
    textDecorationLine: 'underline',
  },
  kurdishText: { lineHeight: normalize(23) },
});
