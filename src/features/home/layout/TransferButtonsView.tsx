import { StyleSheet, View } from 'react-native';
import { actionSignOutRequest } from '@/features/signIn/state/auth';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { setTestIdParams } from '@/services/format/testIds';
import { dispatchAction } from '@/services/state/handle';
import { COLOR_WHITE, DISABLE_HOME_CONTROL_COLOR, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { type Drawing, images } from '@/theme/images';
import { normalize, TOP_UP_BUTTON_ROOM } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { KivoLogo } from '@/ui/KivoLogo';
import { useLocks } from '../state/locks';

const { dataTransfer, creditTransfer, homeLogout: LogoutIcon } = images.svgImages;

type PillProps = { text: TextKey; Icon: Drawing; isLocked: boolean; onPress: () => void; testID: string };

const Pill = ({ text, Icon, isLocked, onPress, testID }: PillProps) => (
  <AppTouchable
    style={[styles.pill, isLocked && styles.locked]}
    disabled={isLocked}
    onPress={onPress}
    testID={testID}
  >
    <Icon width={normalize(22)} height={normalize(22)} />
    <AppText style={styles.pillText}>{strings(text)}</AppText>
  </AppTouchable>
);

type Props = { hasProfile: boolean; gotoDataTransfer: () => void; gotoCreditTransfer: () => void };

/** The foot of the home screen. On a locked line it has the only way out. */
export const TransferButtonsView = ({ hasProfile, gotoDataTransfer, gotoCreditTransfer }: Props) => {
  const isLocked = useLocks().isLocked || !hasProfile;
  return (
    <View style={styles.foot}>
      <View style={styles.pills}>
        <Pill
          text="home_screen_transfer_data"
          Icon={dataTransfer}
          isLocked={isLocked}
          onPress={gotoDataTransfer}
          testID="homeTransferDataBtnId"
        />
        <Pill
          text="home_screen_transfer_credit"
          Icon={creditTransfer}
          isLocked={isLocked}
          onPress={gotoCreditTransfer}
          testID="homeTransferCreditBtnId"
        />
      </View>
      {isLocked && (
        <AppTouchable
          style={styles.logout}
          onPress={() => dispatchAction(actionSignOutRequest())}
          {...setTestIdParams('homeScreenLogoutButtonId')}
        >
          <LogoutIcon width={normalize(22)} height={normalize(22)} />
          <AppText style={styles.logoutText} testID="homeScreenLogoutTextId">
            {strings('quick_access_menu_logout_text')}
          </AppText>
        </AppTouchable>
      )}
      <KivoLogo />
    </View>
  );
};

const styles = StyleSheet.create({
  // The raised top-up button covers the end of what scrolls behind it.
  foot: { marginTop: normalize(20), paddingBottom: TOP_UP_BUTTON_ROOM, gap: normalize(20) },
  pills: { flexDirection: 'row' },
  pill: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    height: normalize(50),
    marginStart: normalize(6),
    marginEnd: normalize(6),
    borderRadius: normalize(25),
    backgroundColor: VIOLET_COLOR,
  },
  locked: { backgroundColor: DISABLE_HOME_CONTROL_COLOR },
  pillText: {
    marginStart: normalize(8),
    fontFamily: Gilroy.Bold,
    fontSize: normalize(14),
    color: COLOR_WHITE,
  },
  logout: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    height: normalize(45),
    paddingHorizontal: normalize(30),
    borderWidth: 1.5,
    borderColor: VIOLET_COLOR,
    borderRadius: normalize(23),
  },
  logoutText: {
    marginStart: normalize(8),
    fontFamily: Gilroy.Bold,
    fontSize: normalize(15),
    color: VIOLET_COLOR,
  },
});
