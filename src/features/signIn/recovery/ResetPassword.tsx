import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { isValidPassword } from '@/services/format/validators';
import { isUndecided } from '@/services/gateway/failure';
import { logError } from '@/services/logger';
import type { ScreenProps } from '@/services/navigation';
import { RESET_PASSWORD_COMPLETED } from '@/services/routes';
import { removeUserCredentials } from '@/services/storage/credentials';
import { PASSWORD_RULE_BACKGROUND_COLOR, VIOLET_COLOR } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { Button } from '@/ui/buttons/Button';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { Header } from '@/ui/headers/InAppHeader';
import { LoginHeader } from '@/ui/headers/LoginHeader';
import { useRequest } from '@/ui/hooks/useRequest';
import { PasswordInput } from '@/ui/inputs/PasswordInput';
import { Loader } from '@/ui/loaders/Loader';
import { PasswordRule } from '@/ui/PasswordRule';
import { FailureBottomSheet } from '@/ui/sheets/FailureBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { FormPage } from '../FormPage';
import { formStyles } from '../formStyles';
import { type FailedAnswer, type ForgotPasswordData, resetPassword } from '../state/passwordRecovery';
import { ForgottenHeading } from './ForgottenHeading';

declare module '@/services/navigation' {
  interface RouteParams {
    RESET_PASSWORD: {
      forgotPasswordData: ForgotPasswordData;
      otpCode: string;
      emailUsedToForgetPassword: boolean;
      inApp: boolean | undefined;
    };
  }
}

const meaningOf = (answer: FailedAnswer): TextKey => {
  if (answer.data?.status === 'OTP_MISMATCH') return 'reset_password_otp_error_message';
  return isUndecided(answer) ? 'change_password_unconfirmed' : 'error_generic_message';
};

/** Takes the new password of an account whose one-time code was right. */
export function ResetPassword({ navigation, route }: ScreenProps<'RESET_PASSWORD'>) {
  const { forgotPasswordData, otpCode, emailUsedToForgetPassword, inApp } = route.params;
  const [password, setPassword] = useState('');
  const [retyped, setRetyped] = useState('');
  const [passwordError, setPasswordError] = useState('');
  const [retypedError, setRetypedError] = useState('');
  const [failure, setFailure] = useState<TextKey>('reset_password_otp_error_message');
  const failureSheet = useRef<SheetHandle>(null);

  const isPasswordValid = isValidPassword(password);
  const isReady = isPasswordValid && retyped === password;

  const passwordValidationHandler = () => {
    setPasswordError(password && !isPasswordValid ? strings('reset_password_error_text1') : '');
    setRetypedError(retyped && retyped !== password ? strings('reset_password_error_text2') : '');
  };

  const onPasswordFocus = () => {
    setRetyped('');
    setRetypedError('');
  };

  const reset = useRequest(resetPassword, {
    onAnswer: () => {
      removeUserCredentials().catch(logError);
      navigation.navigate(RESET_PASSWORD_COMPLETED, { inApp });
    },
    onError: error => {
      setFailure(error && error !== 'Error' ? meaningOf(error) : 'error_generic_message');
      failureSheet.current?.open();
    },
  });
  const onNextPressed = () => {
    const { iamUserId, emailId, phoneNo, user } = forgotPasswordData;
    const username = emailUsedToForgetPassword ? emailId : phoneNo;
    reset.send({ iamUserId, username, userId: user, otp: otpCode, password });
  };

  const top = (
    <>
      <FocusAwareStatusBar backgroundColor={VIOLET_COLOR} />
      {inApp ? <Header navigation={navigation} /> : <LoginHeader navigation={navigation} />}
    </>
  );

  return (
    <>
      <FormPage top={top}>
        <ForgottenHeading
          title={strings('reset_password_title_text')}
          titleTestId="resetpswdtitleId"
          text={strings('reset_password_description_text')}
          textTestId="resetpswdtitledescriptionId"
        />
        <PasswordInput
          isNew
          titleText={strings('reset_password_input_text_label1')}
          inputTitleStyle={formStyles.label}
          value={password}
          onChangeText={setPassword}
          onFocus={onPasswordFocus}
          onBlurHandler={passwordValidationHandler}
          errorText={passwordError}
          testID="resetpswdinputlabel1Id"
        />
        <PasswordInput
          isNew
          titleText={strings('reset_password_input_text_label2')}
          inputTitleStyle={[formStyles.label, styles.nextLabel]}
          value={retyped}
          onChangeText={setRetyped}
          onBlurHandler={passwordValidationHandler}
          errorText={retypedError}
          editable={isPasswordValid}
          onSubmitEditing={() => isReady && onNextPressed()}
          testID="resetpswdinputlabel2Id"
        />
        <PasswordRule password={password} style={styles.rules} />
        <Button
          text={strings('reset_password_next_button_text')}
          isActive={isReady}
          style={styles.button}
          onPress={onNextPressed}
          testID="resetpswdbuttonId"
        />
      </FormPage>
      <FailureBottomSheet
        ref={failureSheet}
        message={strings(failure)}
        onClosed={() => navigation.goBack()}
      />
      <Loader loading={reset.isBusy} />
    </>
  );
}

const styles = StyleSheet.create({
  nextLabel: { marginTop: normalize(16) },
  rules: { marginTop: normalize(36), backgroundColor: PASSWORD_RULE_BACKGROUND_COLOR },
  button: { marginTop: normalize(24) },
});
