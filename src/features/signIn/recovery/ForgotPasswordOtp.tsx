import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import type { ScreenProps } from '@/services/navigation';
import { RESET_PASSWORD } from '@/services/routes';
import { COLOR_TIME_SLOT } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { OtpWithRetry } from '@/ui/codeEntry/OtpWithRetry';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { LoginHeader } from '@/ui/headers/LoginHeader';
import { useRequest } from '@/ui/hooks/useRequest';
import { Loader } from '@/ui/loaders/Loader';
import { formStyles } from '../formStyles';
import { askForRecoveryCode, type ForgotPasswordData, verifyCode } from '../state/passwordRecovery';
import { getUserNameForLogin } from '../state/userName';

declare module '@/services/navigation' {
  interface RouteParams {
    FORGOT_PASSWORD_OTP: {
      forgotPasswordData: ForgotPasswordData;
      /** As it was typed. */
      emailId: string;
      emailUsedToForgetPassword: boolean;
      inApp?: boolean;
    };
  }
}

/** Takes the one-time code and has it checked. */
export function ForgotPasswordOtp({ navigation, route }: ScreenProps<'FORGOT_PASSWORD_OTP'>) {
  const { forgotPasswordData, emailId, emailUsedToForgetPassword, inApp } = route.params;
  const [otpCode, setOtpCode] = useState<string>();
  const [resends, setResends] = useState(0);
  const [failure, setFailure] = useState<TextKey>();

  const clearCode = () => setOtpCode(undefined);

  const check = useRequest(verifyCode, {
    onAnswer: (_status, { otp }) =>
      navigation.navigate(RESET_PASSWORD, {
        otpCode: otp,
        forgotPasswordData,
        emailUsedToForgetPassword,
        inApp,
      }),
    onError: error => {
      clearCode();
      setFailure(
        error?.status === 400 ? 'account_creation_otp_validator_error_msg' : 'error_generic_message',
      );
    },
  });
  const verify = (otp: string) => {
    setFailure(undefined);
    check.send({
      email: emailUsedToForgetPassword ? (forgotPasswordData.emailId ?? null) : null,
      mobileNumber: emailUsedToForgetPassword ? null : (forgotPasswordData.phoneNo ?? null),
      otp,
    });
  };

  const resend = useRequest(askForRecoveryCode, {
    onAnswer: answer => navigation.setParams({ forgotPasswordData: answer }),
    onError: () => setFailure('error_generic_message'),
  });
  const resendOTPCode = () => {
    setResends(resends + 1);
    setFailure(undefined);
    clearCode();
    resend.send({ username: getUserNameForLogin(emailId) });
  };

  // A complete code is sent only once: whoever comes back from the next screen enters one again.
  useFocusEffect(useCallback(() => setOtpCode(undefined), []));

  return (
    <View style={formStyles.page}>
      <FocusAwareStatusBar backgroundColor={COLOR_TIME_SLOT} />
      <LoginHeader navigation={navigation} />
      <View style={styles.content}>
        <OtpWithRetry
          otpCode={otpCode}
          onOtpCodeChanged={setOtpCode}
          onVerifyOtpPress={verify}
          onResendOtpPress={resendOTPCode}
          resetTimer={resends}
          isError={!!failure}
          errorText={failure && strings(failure)}
          title={strings('forgot_password_title')}
          subTitle={strings(
            emailUsedToForgetPassword
              ? 'forgot_password_description_text'
              : 'forgot_password_mobile_description_text',
          )}
          icon={emailUsedToForgetPassword ? undefined : images.creditTransferOtp}
          iconStyle={styles.picture}
          mainTextStyle={styles.title}
          subTextStyle={styles.subTitle}
          otpViewStyle={styles.boxes}
        />
      </View>
      <Loader loading={check.isBusy} />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, paddingHorizontal: normalize(28), paddingBottom: normalize(24) },
  picture: { width: normalize(236), height: normalize(183) },
  title: { fontFamily: Gilroy.Bold, fontSize: normalize(22) },
  subTitle: { marginTop: normalize(8) },
  boxes: { marginTop: normalize(24), marginBottom: normalize(8) },
});
