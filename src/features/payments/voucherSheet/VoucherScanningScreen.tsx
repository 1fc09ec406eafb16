import { useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { inExactDinars } from '@/services/format/prices';
import type { ScreenProps } from '@/services/navigation';
import { useSlice } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { COLOR_PURPLE, COLOR_WHITE, VOUCHER_ERROR_BACKGROUND } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { HeaderButton } from '@/ui/headers/HeaderButton';
import { useBackKey } from '@/ui/hooks/useBackKey';
import { useRequest } from '@/ui/hooks/useRequest';
import { type BarCodeRead, Scanner } from '@/ui/Scanner';
import { voucherRefusalOf } from '../state/queryAnswer';
import {
  actionBackFromVoucherScanScreen,
  checkScannedVoucher,
  type VoucherListItem,
  voucherQuery,
} from '../state/vouchers';
import { Pill } from './Pill';

const BackArrow = images.svgImages.back;
const PAUSE = 3000;

function useVoucherScan(list: VoucherListItem[], { msisdn, emailId }: { msisdn?: string; emailId?: string }) {
  const { profile } = useSlice('profileReducer');
  const [found, setFound] = useState<VoucherListItem>();
  const [error, setError] = useState('');
  // The camera reports a code again and again, and the service blocks a user who keeps asking for a bad one.
  const restsUntil = useRef(new Map<string, number>());

  const query = useRequest(checkScannedVoucher, {
    onAnswer: (answer, { voucherPin: code }) => {
      const isKnown = list.some(voucher => voucher.code === code);
      const reason =
        voucherRefusalOf(answer, 'voucher_scan_card_unavailable') ??
        (isKnown ? strings('voucher_error_already_added') : '');
      setError(reason);
      if (!reason) setFound({ code, price: answer.Amount });
    },
    onError: (failure, { voucherPin: code }) => {
      setError(strings('error_generic_message'));
      // Without an answer nobody knows the code to be bad.
      if (!failure?.status) restsUntil.current.set(code, Date.now() + PAUSE);
    },
  });

  const read = ({ data }: BarCodeRead) => {
    if (Date.now() < (restsUntil.current.get(data) ?? 0)) return;
    restsUntil.current.set(data, Infinity);
    query.send(voucherQuery(msisdn ?? profile?.phoneNo ?? '', data, emailId ?? profile?.emailId));
  };
  const startAnew = () => {
    restsUntil.current.clear();
    setFound(undefined);
    setError('');
  };
  return { found, error, isBusy: query.isBusy, read: found || query.isBusy ? undefined : read, startAnew };
}

/** Reads one voucher with the camera, and hands it to the voucher sheet. */
export function VoucherScanningScreen({ navigation, route }: ScreenProps<'VOUCHER_SCANNING_SCREEN'>) {
  const { isListOfVouchers } = useSlice('voucherScanScreenNavReducer');
  const { found, error, isBusy, read, startAnew } = useVoucherScan(isListOfVouchers, route.params ?? {});
  const price = Number(found?.price ?? 0);

  const leaveWith = (...added: VoucherListItem[]) => {
    if (!navigation.isFocused()) return;
    dispatchAction(actionBackFromVoucherScanScreen([...isListOfVouchers, ...added]));
    navigation.goBack();
  };
  // Left in any other way, the vouchers collected so far would be gone.
  useBackKey(() => leaveWith());

  return (
    <View style={styles.screen}>
      <FocusAwareStatusBar />
      <View style={styles.header}>
        <HeaderButton kind="back" onPress={() => leaveWith()} testID="voucherScanBackId">
          <BackArrow width={36} height={36} />
        </HeaderButton>
        <AppText role="heading" style={styles.title}>
          {strings('voucher_scan_heading')}
        </AppText>
      </View>
      <Scanner onBarCodeRead={read} />
      {!!error && <ErrorBanner hasMark text={error} onDismiss={startAnew} style={styles.banner} />}
      <View style={styles.foot}>
        {isBusy && <ActivityIndicator color={COLOR_WHITE} aria-label={strings('loader_loading_message')} />}
        {price > 0 && (
          <AppText role="alert" style={styles.price}>
            {inExactDinars(price)}
          </AppText>
        )}
        <View style={styles.buttons}>
          <Pill
            text={strings('voucher_use_it')}
            style={styles.button}
            disabled={!found}
            onPress={() => (found && price ? leaveWith(found) : leaveWith())}
            testID="voucherUseItId"
          />
          <Pill
            look="outlined"
            text={strings('voucher_discard_it')}
            style={styles.button}
            disabled={!found}
            onPress={startAnew}
            testID="voucherDiscardItId"
          />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    height: normalize(53),
    backgroundColor: COLOR_PURPLE,
  },
  title: { flexShrink: 1, fontFamily: Gilroy.Bold, fontSize: normalize(20), color: COLOR_WHITE },
  banner: {
    position: 'absolute',
    top: '15%',
    alignSelf: 'center',
    width: normalize(323),
    minHeight: normalize(70),
    borderRadius: 12,
    backgroundColor: VOUCHER_ERROR_BACKGROUND,
  },
  foot: { position: 'absolute', bottom: normalize(40), width: '100%', alignItems: 'center', gap: 16 },
  price: { fontFamily: Gilroy.Extrabold, fontSize: 26, color: COLOR_WHITE },
  buttons: { flexDirection: 'row', gap: 24 },
  button: { width: normalize(126), height: normalize(40) },
});
