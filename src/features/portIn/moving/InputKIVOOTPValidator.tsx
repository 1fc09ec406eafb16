import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { trackEvent } from '@/services/analytics';
import type { ScreenProps } from '@/services/navigation';
import { INPUT_KIVO_MNP_ERROR_PAGE } from '@/services/routes';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { OtpWithRetry } from '@/ui/codeEntry/OtpWithRetry';
import { useRequest } from '@/ui/hooks/useRequest';
import { Loader } from '@/ui/loaders/Loader';
import { ModalPage, PAGE_MARGIN } from '@/ui/screens/ModalPage';
import { askForKivoCode, proveNumber } from './moveNumber';
import { useClaim } from './useClaim';

const WRONG_CODE = 'account_creation_otp_validator_error_msg';
const WENT_WRONG = 'error_generic_message';

const track = (status: 'success' | 'failure') =>
  trackEvent(strings('event_kivo_mnp_otp_accepted'), { status });

/** The code that Kivo sent proves whose number it is. */
export function InputKIVOOTPValidator({ navigation, route }: ScreenProps<'INPUT_KIVO_OTP_VALIDATOR'>) {
  const { msisdn } = route.params;
  const [code, setCode] = useState<string>();
  const [isError, setIsError] = useState(false);
  const [errorText, setErrorText] = useState<TextKey>(WRONG_CODE);
  const [resends, setResends] = useState(0);

  const emptyCells = (error?: TextKey) => {
    setCode(undefined);
    setIsError(!!error);
    if (error) setErrorText(error);
  };

  const claim = useClaim(msisdn, hasFailed => emptyCells(hasFailed ? WENT_WRONG : undefined));

  const proof = useRequest((otp: string) => proveNumber(msisdn, otp), {
    onAnswer: ({ status, data }) => {
      if (status !== 200) return emptyCells(errorText);
      track(data?.txt ? 'failure' : 'success');
      if (!data?.txt) return claim.begin();
      // The entry of the number goes too.
      navigation.pop(2);
      navigation.navigate(INPUT_KIVO_MNP_ERROR_PAGE, {
        erorCode: String(data.txt),
        customerType: data.customerType,
      });
    },
    onError: error => {
      track('failure');
      emptyCells(typeof error === 'object' && error.status === 400 ? WRONG_CODE : WENT_WRONG);
    },
  });

  const change = (typed: string) => {
    setIsError(false);
    setCode(typed);
  };

  const verifyOTP = (otp: string) => {
    Keyboard.dismiss();
    proof.send(otp);
  };

  const resendOTPCode = () => {
    setResends(resends + 1);
    emptyCells();
    askForKivoCode(msisdn);
  };

  return (
    <ModalPage title={strings('input_kivo_number_title')}>
      <View style={styles.content}>
        <OtpWithRetry
          isOnViolet
          title={strings('account_creation_otp_validator_heading_text')}
          subTitle={strings('input_kivo_number_otp_msg')}
          icon={images.mnpMain}
          autoFocusOnLoad={false}
          otpCode={code}
          isError={isError}
          errorText={strings(errorText)}
          resetTimer={resends}
          otpViewStyle={styles.cells}
          onOtpCodeChanged={change}
          onVerifyOtpPress={verifyOTP}
          onResendOtpPress={resendOTPCode}
        />
      </View>
      {claim.sheet}
      <Loader loading={proof.isBusy || claim.isBusy} />
    </ModalPage>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, padding: PAGE_MARGIN },
  cells: { marginTop: normalize(20) },
});
