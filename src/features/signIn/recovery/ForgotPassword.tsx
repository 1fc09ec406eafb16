import type { ParamListBase } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { strings } from '@/i18n/locale';
import { FORGOT_PASSWORD_OTP } from '@/services/routes';
import { useReturnOfConnection } from '@/services/device/network';
import type { AppState } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { COLOR_TIME_SLOT, COLOR_WARNING_RED } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { LoginHeader } from '@/ui/headers/LoginHeader';
import { KeyboardAwareScrollView } from '@/ui/KeyboardAwareScrollView';
import { Loader } from '@/ui/loaders/Loader';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { actionForgotPasswordClearReducer, actionForgotPasswordRequest } from './passwordRecovery';
import { ForgottenHeading } from './ForgottenHeading';
import { formStyles } from '../formStyles';
import { useLater, useOnChange } from '@/ui/hooks/timing';
import { IdentifierField } from '../IdentifierField';
import type { SocialProvider } from '../social';
import { SocialAccountSheet } from './SocialAccountSheet';
import { useLoginProvider } from './useLoginProvider';
import { getUserNameForLogin, isValidIdentifier, readsAsNumber } from '../userName';

type Props = {
  navigation: StackNavigationProp<ParamListBase>;
  route: { params?: { socialLoginFromForgotPassword?: (provider: SocialProvider) => void } };
};

/** Asks for the account, and has a one-time code sent to it. */
export function ForgotPassword({ navigation, route }: Props) {
  const { socialLoginFromForgotPassword } = route.params ?? {};
  const [identifier, setIdentifier] = useState('');
  const [isFormatRight, setIsFormatRight] = useState(true);
  const [hasFailed, setHasFailed] = useState(false);
  const [isLoading, setIsLoading] = useState(false);
  const [loginProvider, setLoginProvider] = useState<string>();
  const {
    forgotPasswordResponse,
    error,
    isLoading: isAsking,
  } = useSelector((state: AppState) => state.forgotPasswordReducer);
  /** The login screen beneath goes on with a social sign-in that began here. */
  const isSigningIn = useSelector(
    ({ socialLoginReducer, authReducer }: AppState) =>
      socialLoginReducer.isSocialLoginInProgress || authReducer.isLoggedIn,
  );
  const sheet = useRef<SheetHandle>(null);
  const later = useLater();

  const isReady = identifier.trim() !== '' && isValidIdentifier(identifier);
  const username = getUserNameForLogin(identifier);

  const wait = () => {
    setIsLoading(true);
    setHasFailed(false);
  };
  const initialeForgotPassword = () => {
    wait();
    dispatchAction(actionForgotPasswordRequest({ username }));
  };
  const findLoginProvider = useLoginProvider(provider => {
    if (!provider) return initialeForgotPassword();
    setIsLoading(false);
    setLoginProvider(provider);
    later(() => sheet.current?.open(), 400);
  });
  const onNextPressed = () => {
    wait();
    findLoginProvider(username);
  };
  const closeSheetAnd = (step: () => void) => () => {
    sheet.current?.close();
    later(step, 400);
  };

  // What was held back while offline may never be sent.
  useReturnOfConnection(() => setIsLoading(false));
  useOnChange(forgotPasswordResponse, forgotPasswordData => {
    if (!forgotPasswordData) return;
    setIsLoading(false);
    // The answer to a resend belongs to the code screen, which covers this one.
    if (navigation.isFocused()) {
      const emailUsedToForgetPassword = !readsAsNumber(identifier);
      navigation.navigate(FORGOT_PASSWORD_OTP, {
        forgotPasswordData,
        emailId: identifier,
        emailUsedToForgetPassword,
      });
    }
    dispatchAction(actionForgotPasswordClearReducer());
  });
  useOnChange(error, () => {
    if (!error) return;
    dispatchAction(actionForgotPasswordClearReducer());
    setIsLoading(false);
    setHasFailed(true);
  });

  useEffect(() => () => dispatchAction(actionForgotPasswordClearReducer()), []);
  // The login screen beneath may have to show how a social sign-in ended, and a phone shows no dialog of a screen
  // that it has taken away.
  useLayoutEffect(() => navigation.setOptions({ detachPreviousScreen: false }), [navigation]);

  return (
    <View style={formStyles.page}>
      <FocusAwareStatusBar barStyle="dark-content" backgroundColor={COLOR_TIME_SLOT} />
      <LoginHeader navigation={navigation} />
      <KeyboardAwareScrollView
        extraHeight={normalize(100)}
        bounces={false}
        contentContainerStyle={formStyles.content}
      >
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
        {hasFailed && (
          <AppText style={styles.failure} testID="forgetpwderrorId" accessibilityRole="alert">
            {strings('forgot_password_enter_msisdn_email_error_text')}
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
      </KeyboardAwareScrollView>
      <SocialAccountSheet
        ref={sheet}
        loginProvider={loginProvider}
        onConfirmButtonPress={closeSheetAnd(() =>
          socialLoginFromForgotPassword?.(loginProvider as SocialProvider),
        )}
        onCancelButtonPress={closeSheetAnd(initialeForgotPassword)}
      />
      <Loader loading={isLoading || isAsking || isSigningIn} />
    </View>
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
