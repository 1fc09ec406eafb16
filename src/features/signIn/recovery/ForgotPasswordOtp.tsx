import { type NavigationProp, type ParamListBase, useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { strings } from '@/i18n/locale';
import { RESET_PASSWORD } from '@/services/routes';
import type { AppState } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { COLOR_TIME_SLOT } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { OtpWithRetry } from '@/ui/codeEntry/OtpWithRetry';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { LoginHeader } from '@/ui/headers/LoginHeader';
import { Loader } from '@/ui/loaders/Loader';
import {
  actionForgotPasswordClearReducer,
  actionForgotPasswordRequest,
  actionVerifyOTPClearReducer,
  actionVerifyOTPRequest,
  type ForgotPasswordData,
} from './passwordRecovery';
import { formStyles } from '../formStyles';
import { useOnChange } from '@/ui/hooks/timing';
import { getUserNameForLogin } from '../userName';

type Props = {
  navigation: NavigationProp<ParamListBase>;
  route: {
    params?: {
      forgotPasswordData?: ForgotPasswordData;
      /** As it was typed. */
      emailId?: string;
      emailUsedToForgetPassword?: boolean;
      inApp?: boolean;
    };
  };
};

const clearReducersData = () => {
  dispatchAction(actionForgotPasswordClearReducer());
  dispatchAction(actionVerifyOTPClearReducer());
};

/** Takes the one-time code and has it checked. */
export function ForgotPasswordOtp({ navigation, route }: Props) {
  const { emailId = '', emailUsedToForgetPassword, inApp, ...params } = route.params ?? {};
  const [forgotPasswordData, setForgotPasswordData] = useState(params.forgotPasswordData ?? {});
  const [otpCode, setOtpCode] = useState<string>();
  const [resends, setResends] = useState(0);
  const { forgotPasswordResponse } = useSelector((state: AppState) => state.forgotPasswordReducer);
  const { isLoading, verifyOTPData, error } = useSelector(
    (state: AppState) => state.forgotPasswordOTPReducer,
  );

  const clearCode = () => setOtpCode(undefined);

  const verify = (otp: string) =>
    dispatchAction(
      actionVerifyOTPRequest({
        email: emailUsedToForgetPassword ? (forgotPasswordData.emailId ?? null) : null,
        mobileNumber: emailUsedToForgetPassword ? null : (forgotPasswordData.phoneNo ?? null),
        otp,
      }),
    );

  const resendOTPCode = () => {
    setResends(resends + 1);
    clearCode();
    dispatchAction(actionForgotPasswordRequest({ username: getUserNameForLogin(emailId) }));
  };

  useOnChange(verifyOTPData, () => {
    if (!verifyOTPData) return;
    navigation.navigate(RESET_PASSWORD, {
      otpCode,
      forgotPasswordData,
      emailUsedToForgetPassword,
      inApp,
      clearOTPFieldsCallback: clearCode,
    });
    clearReducersData();
  });
  useOnChange(error, () => {
    if (error) clearCode();
  });
  useOnChange(forgotPasswordResponse, () => {
    if (!forgotPasswordResponse) return;
    setForgotPasswordData(forgotPasswordResponse);
    clearReducersData();
  });
  useEffect(() => clearReducersData, []);
  // A complete code is sent only once: whoever comes back from the next screen enters one again.
  useFocusEffect(useCallback(() => setOtpCode(undefined), []));

  return (
    <View style={formStyles.page}>
      <FocusAwareStatusBar barStyle="dark-content" backgroundColor={COLOR_TIME_SLOT} />
      <LoginHeader navigation={navigation} />
      <View style={styles.content}>
        <OtpWithRetry
          otpCode={otpCode}
          onOtpCodeChanged={setOtpCode}
          onVerifyOtpPress={verify}
          onResendOtpPress={resendOTPCode}
          resetTimer={resends}
          isError={!!error}
          errorText={strings(
            error?.status === 400 ? 'account_creation_otp_validator_error_msg' : 'error_generic_message',
          )}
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
      <Loader loading={isLoading} />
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
