import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { isUnconfirmed } from '@/features/line/state/askUsage';
import { checkNumber } from '@/features/portIn/state/numberCheck';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { getDeviceId } from '@/services/device/info';
import type { ScreenProps } from '@/services/navigation';
import { CREDIT_TRANSFER, HOME_ROUTE } from '@/services/routes';
import { dispatchAction } from '@/services/state/handle';
import { images } from '@/theme/images';
import { normalize, TOP_UP_BUTTON_ROOM } from '@/theme/sizes';
import { alertUnconfirmed } from '@/ui/alertUnconfirmed';
import { OtpWithRetry } from '@/ui/codeEntry/OtpWithRetry';
import { useOnMount } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import { screenHeight } from '@/ui/screenHeight';
import { InAppPage } from '@/ui/screens/InAppPage';
import { KeyboardCloser } from '../KeyboardCloser';
import { confirmCreditGift, paymentTransferClearRequest, paymentTransferSucess } from '../state/transfers';

const resendOTPCode = async (msisdn: string) => checkNumber({ msisdn, appId: await getDeviceId() });

/** Confirms a credit transfer with the code that the sender got. The credit screen reads the answer. */
export function CreditTransferOtpValidation({
  navigation,
  route,
}: ScreenProps<'CREDIT_TRANSFER_OTP_VALIDATION'>) {
  const { data, msisdn } = route.params;
  const [otpCode, setOtpCode] = useState<string>();
  const [resends, setResends] = useState(0);
  const [failure, setFailure] = useState<TextKey>();

  const confirmation = useRequest(confirmCreditGift, {
    onAnswer: answer => {
      dispatchAction(paymentTransferSucess(answer));
      navigation.navigate(CREDIT_TRANSFER);
    },
    onError: error => {
      if (isUnconfirmed(error)) return alertUnconfirmed('transfer', () => navigation.navigate(HOME_ROUTE));
      setOtpCode(undefined);
      setFailure(
        error?.status === 400 ? 'account_creation_otp_validator_error_msg' : 'error_generic_message',
      );
    },
  });
  const resend = useRequest(resendOTPCode, { onError: () => setFailure('error_generic_message') });

  useOnMount(() => () => dispatchAction(paymentTransferClearRequest()));

  return (
    <InAppPage title={strings('credit_transfer_title')} isBusy={confirmation.isBusy}>
      <KeyboardCloser style={styles.content} testID="TransferOtpCloseKeyboardID">
        <OtpWithRetry
          icon={images.creditTransferOtp}
          iconStyle={styles.picture}
          title={strings('account_creation_otp_validator_heading_text')}
          subTitle={strings('credit_transfer_otp_sub_title')}
          subTextStyle={styles.subTitle}
          otpViewStyle={styles.boxes}
          otpCode={otpCode}
          onOtpCodeChanged={code => {
            setFailure(undefined);
            setOtpCode(code);
          }}
          onVerifyOtpPress={otp => confirmation.send({ datas: data, otp })}
          onResendOtpPress={() => {
            setResends(resends + 1);
            setFailure(undefined);
            resend.send(msisdn);
          }}
          resetTimer={resends}
          isError={!!failure}
          errorText={failure && strings(failure)}
          autoFocusOnLoad={false}
        />
      </KeyboardCloser>
    </InAppPage>
  );
}

const styles = StyleSheet.create({
  content: {
    flex: 1,
    paddingTop: normalize(20),
    paddingHorizontal: normalize(28),
    paddingBottom: TOP_UP_BUTTON_ROOM,
  },
  picture: { width: normalize(275), height: Math.min(normalize(187), screenHeight() * 0.2) },
  boxes: { marginBottom: normalize(10) },
  subTitle: { marginVertical: normalize(8) },
});
