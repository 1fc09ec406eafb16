import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { isAppLangKurdish, strings } from '@/i18n/locale';
import { trackScreen } from '@/services/analytics';
import { openAppSettings } from '@/services/device/access';
import { showAlert } from '@/services/device/alert';
import { checkMultiplePermissions } from '@/services/device/permissions';
import { isIos } from '@/services/device/platform';
import type { ScreenProps } from '@/services/navigation';
import { QELO_SIM_SCANNING_SCREEN } from '@/services/routes';
import { useSlice } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { COLOR_TIME_SLOT, QELO_SIM_WELCOME_TITLE_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { LoginHeader } from '@/ui/headers/LoginHeader';
import { useOnMount } from '@/ui/hooks/timing';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { clearICCIDState, type SimRefusal } from '../state/iccid';
import { useSimCheck } from './useSimCheck';
import { VerifySimSheet } from './VerifySimSheet';

const { tazuLogoBlack: Logo, qeloLady: Welcome } = images.svgImages;

const pointToSettings = () =>
  showAlert(strings('permission_request'), strings('camera_permission_barcode_open_settings_msg'), [
    { text: strings('error_cancel') },
    { text: strings('go_to_settings'), onPress: openAppSettings },
  ]);

const messageFor = ({ status, isUnchecked }: SimRefusal) => {
  if (isUnchecked) return strings('error_generic_message');
  return strings(
    status === 'INITIAL_KYC_PENDING' ? 'iccid_verification_eeror_msg' : 'verify_sim_wrong_entry_msg',
  );
};

/** Where the holder of a SIM from a store begins. */
export function QELOSIMWelcomeScreen({ navigation }: ScreenProps<'QELO_SIM_WELCOME_SCREEN'>) {
  const sheet = useRef<SheetHandle>(null);
  const { error } = useSlice('iccidValidationReducer');
  const check = useSimCheck({ onAnswer: () => sheet.current?.close() });

  useOnMount(() => void trackScreen(strings('screen_qelo_sim_welocome_screen')));

  const openSheet = () => {
    dispatchAction(clearICCIDState());
    sheet.current?.open();
  };

  const onScanPressed = async () => {
    if (!(await checkMultiplePermissions(['camera']))) return pointToSettings();
    sheet.current?.close();
    navigation.navigate(QELO_SIM_SCANNING_SCREEN);
  };

  return (
    <View style={styles.page}>
      <FocusAwareStatusBar backgroundColor={COLOR_TIME_SLOT} />
      <LoginHeader navigation={navigation} />
      <ScrollView bounces={false} contentContainerStyle={styles.content}>
        <Logo width="100%" height={normalize(isAppLangKurdish() ? 55 : 60)} />
        <Welcome width="100%" height={normalize(250)} />
        <View style={styles.texts}>
          <AppText role="heading" style={styles.heading}>
            {strings('qelo_sim_welcome_heading_message')}
          </AppText>
          <AppText style={styles.text}>{strings('qelo_sim_welcome_content_message')}</AppText>
        </View>
      </ScrollView>
      <Button
        text={strings('qelo_sim_welcome_screen_next_button_text')}
        style={styles.button}
        onPress={openSheet}
        testID="qeloWelcomeScreenNextButtonID"
      />
      <VerifySimSheet
        ref={sheet}
        isValidating={check.isBusy}
        errorMsg={!!error && messageFor(error)}
        canRetry={error?.isUnchecked}
        onNumberEntered={iccid => check.send({ iccid })}
        onScanPressed={onScanPressed}
        onErrorDismiss={() => dispatchAction(clearICCIDState())}
      />
    </View>
  );
}

const centred = { color: QELO_SIM_WELCOME_TITLE_COLOR, textAlign: 'center' } as const;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLOR_TIME_SLOT },
  content: { flexGrow: 1, justifyContent: 'space-evenly', paddingHorizontal: normalize(32) },
  texts: { gap: normalize(14) },
  heading: { ...centred, fontFamily: Gilroy.Semibold, fontSize: normalize(28) },
  text: { ...centred, fontFamily: Gilroy.Medium, fontSize: normalize(isIos ? 16 : 18) },
  button: { marginBottom: normalize(32) },
});
