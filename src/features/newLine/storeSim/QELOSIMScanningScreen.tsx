import { useIsFocused } from '@react-navigation/native';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { trackScreen } from '@/services/analytics';
import type { ScreenProps } from '@/services/navigation';
import { useSlice } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { COLOR_BLACK, COLOR_WHITE, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { HeaderButton } from '@/ui/headers/HeaderButton';
import { useOnMount } from '@/ui/hooks/timing';
import { type BarCodeRead, Scanner } from '@/ui/Scanner';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { clearICCIDState } from '../state/iccid';
import { useSimCheck } from './useSimCheck';
import { VerifySimSheet } from './VerifySimSheet';

const BackArrow = images.svgImages.back;

/** Reads the ICCID from the bar code of the SIM. */
export function QELOSIMScanningScreen({ navigation }: ScreenProps<'QELO_SIM_SCANNING_SCREEN'>) {
  const progress = useRef<SheetHandle>(null);
  const { isError, error } = useSlice('iccidValidationReducer');
  const isFocused = useIsFocused();
  const check = useSimCheck({
    onAnswer: () => {
      progress.current?.close();
      navigation.goBack();
    },
    onError: () => progress.current?.close(),
  });

  useOnMount(() => {
    dispatchAction(clearICCIDState());
    trackScreen(strings('qelo_sim_scan_screen'));
  });

  const read = ({ data }: BarCodeRead) => {
    progress.current?.open();
    check.send({ iccid: data });
  };

  return (
    <View style={styles.page}>
      <FocusAwareStatusBar backgroundColor={VIOLET_COLOR} bottomSafeAreaColor={COLOR_BLACK} />
      <View style={styles.header}>
        <HeaderButton kind="back" onPress={navigation.goBack} testID="qeloSimScanningScreenGoBackID">
          <BackArrow />
        </HeaderButton>
        <AppText role="heading" style={styles.title} testID="qeloSimScanningScreenBarcodeTextID">
          {strings('scan_barcode_text')}
        </AppText>
      </View>
      {isFocused && <Scanner onBarCodeRead={check.isBusy || isError ? undefined : read} />}
      {!!isError && (
        <ErrorBanner
          text={strings(error?.isUnchecked ? 'error_generic_message' : 'verify_sim_invalid_barcode_scan_msg')}
          style={styles.banner}
          onDismiss={() => dispatchAction(clearICCIDState())}
          testID="qeloSimScanningScreenInvalidBarcodeTextID"
          crossTestId="qeloSimScanningScreenErrorDismissID"
        />
      )}
      <VerifySimSheet ref={progress} isValidating />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLOR_BLACK },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    height: normalize(53),
    paddingStart: normalize(10),
    // As much as the arrow takes, so that the title stands in the middle.
    paddingEnd: normalize(54),
    backgroundColor: VIOLET_COLOR,
  },
  title: {
    flex: 1,
    fontFamily: Gilroy.Bold,
    fontSize: normalize(20),
    color: COLOR_WHITE,
    textAlign: 'center',
  },
  banner: { position: 'absolute', top: '20%', start: '10%', end: '10%' },
});
