import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getOnlyUserDetails } from '@/features/profile/state/profileApi';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { appEventBus } from '@/services/appEventBus';
import type { ScreenProps } from '@/services/navigation';
import { FORGOT_PASSWORD_OTP } from '@/services/routes';
import { answered } from '@/services/state/outcome';
import { COLOR_WARNING_RED } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { useRequest } from '@/ui/hooks/useRequest';
import { Loader } from '@/ui/loaders/Loader';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { FormPage } from '../FormPage';
import { IdentifierField } from '../IdentifierField';
import { SERVER_FAILURE } from '../state/auth';
import { askForRecoveryCode } from '../state/passwordRecovery';
import { getUserNameForLogin, isValidIdentifier, readsAsNumber } from '../state/userName';
import { ForgottenHeading } from './ForgottenHeading';
import { SocialAccountSheet } from './SocialAccountSheet';

/** Through which provider, if any, an account was made. An account that can't be looked up has none. */
const findLoginProvider = async (username: string) => {
  const outcome = await getOnlyUserDetails(username);
  return answered(outcome.is === 'answer' ? outcome.answer.loginProvider : undefined);
};

/** Asks for the account, and has a one-time code sent to it. */
export function ForgotPassword({ navigation }: ScreenProps<'FORGOT_PASSWORD'>) {
  const [identifier, setIdentifier] = useState('');
  const [isFormatRight, setIsFormatRight] = useState(true);
  const [failure, setFailure] = useState<TextKey>();
  const [loginProvider, setLoginProvider] = useState<string>();
  const sheet = useRef<SheetHandle>(null);

  const isReady = identifier.trim() !== '' && isValidIdentifier(identifier);
  const username = getUserNameForLogin(identifier);

  const code = useRequest(askForRecoveryCode, {
    onAnswer: forgotPasswordData =>
      navigation.navigate(FORGOT_PASSWORD_OTP, {
        forgotPasswordData,
        emailId: identifier,
        emailUsedToForgetPassword: !readsAsNumber(identifier),
      }),
    onError: error =>
      setFailure(
        error && error.error !== SERVER_FAILURE
          ? 'forgot_password_enter_msisdn_email_error_text'
          : 'error_generic_message',
      ),
  });
  const initialeForgotPassword = () => code.send({ username });

  const lookUp = useRequest(findLoginProvider, {
    onAnswer: provider => {
      setLoginProvider(provider);
      if (provider) sheet.current?.open();
      else initialeForgotPassword();
    },
    onError: initialeForgotPassword,
  });
  const onNextPressed = () => {
    setFailure(undefined);
    lookUp.send(username);
  };
  const signInWithProvider = () => loginProvider && appEventBus.emit('social_login_chosen', loginProvider);

  return (
    <>
      <FormPage>
        <ForgottenHeading
          title={strings('forgot_password_title')}
          titleTestId="forgetpwdtitleId"
          text={strings('forget_password_sub_title')}
          textTestId="forgetpwdsubtitleId"
        />
        <IdentifierField
          label={strings('forgot_password_enter_msisdn_email_plceholder_text')}
          labelTestId="forgetpwdplacehldrId"
          value={identifier}
          textSize={16}
          onChangeText={setIdentifier}
          onFocus={() => setIsFormatRight(true)}
          onBlur={() => setIsFormatRight(isValidIdentifier(identifier))}
          onSubmitEditing={() => isReady && onNextPressed()}
          testId="forgetpwdemailId"
          isWrong={!isFormatRight}
          errorTestId="forgetpwderrortextId"
        />
        {!!failure && (
          <AppText style={styles.failure} testID="forgetpwderrorId" accessibilityRole="alert">
            {strings(failure)}
          </AppText>
        )}
        <View style={styles.foot}>
          <Button
            text={strings('forgot_password_enter_msisdn_email_button_text')}
            isActive={isReady}
            isShadow={isReady}
            onPress={onNextPressed}
            testID="forgetpswdbuttonId"
          />
        </View>
      </FormPage>
      <SocialAccountSheet
        ref={sheet}
        loginProvider={loginProvider}
        onConfirmButtonPress={() => sheet.current?.close(signInWithProvider)}
        onCancelButtonPress={() => sheet.current?.close(initialeForgotPassword)}
        onClose={(nextStep?: () => void) => nextStep?.()}
      />
      <Loader loading={lookUp.isBusy || code.isBusy} />
    </>
  );
}

const styles = StyleSheet.create({
  failure: {
    marginTop: normalize(8),
    fontFamily: Gilroy.Regular,
    fontSize: normalize(14),
    color: COLOR_WARNING_RED,
    textAlign: 'left',
  },
  foot: { flex: 1, justifyContent: 'flex-end' },
});
