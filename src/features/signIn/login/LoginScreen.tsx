import { useRef, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { getUserSessionClear } from '@/features/newLine/state/userSession';
import { useAppVersion } from '@/features/profile/shared/useAppVersion';
import { strings } from '@/i18n/locale';
import { authenticate } from '@/services/device/biometrics';
import { setTestIdParams } from '@/services/format/testIds';
import type { ScreenProps } from '@/services/navigation';
import { FORGOT_PASSWORD, ONBORDING_HOME_ROUTE_REVAMP } from '@/services/routes';
import { dispatchAction } from '@/services/state/handle';
import {
  BORDER_DIVIDER,
  COLOR_BLACK,
  COLOR_PURPLE,
  DISABLE_HOME_CONTROL_COLOR,
  SETTINGS_SUB_TEXT_COLOR,
  VIOLET_COLOR,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { Button } from '@/ui/buttons/Button';
import { EvenIfCovered } from '@/ui/dialogs/Dialog';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { useOnChange, useOnMount } from '@/ui/hooks/timing';
import { Loader } from '@/ui/loaders/Loader';
import { FailureBottomSheet } from '@/ui/sheets/FailureBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { SocialLogin } from '@/ui/SocialLogin';
import { FormPage } from '../FormPage';
import { actionResetToDefault, SERVER_FAILURE, type SignInError } from '../state/auth';
import { byOwnClock } from '../state/authTasks';
import { getUserNameForLogin } from '../state/userName';
import { AccountLockedSheet } from './AccountLockedSheet';
import { BiometricEntry } from './BiometricEntry';
import { getLoginErrorText } from './loginErrors';
import { LoginFields } from './LoginFields';
import { useLoginForm } from './useLoginForm';
import { usePasswordLogin } from './usePasswordLogin';
import { useSensorType } from './useSensorType';
import { useSocialLogin } from './useSocialLogin';

declare module '@/services/navigation' {
  interface RouteParams {
    LOGIN_ROUTE: { userEmail?: string } | undefined;
  }
}

/** Where a subscriber gets in: with a password, a finger or a face, or an account elsewhere. */
export function LoginScreen({ navigation, route }: ScreenProps<'LOGIN_ROUTE'>) {
  const form = useLoginForm(route.params?.userEmail);
  const sensorType = useSensorType();
  const { appVersion } = useAppVersion();
  const [error, setError] = useState<SignInError>();
  const lockedSheet = useRef<SheetHandle>(null);

  const social = useSocialLogin(form.rememberMe);
  const login = usePasswordLogin(form.rememberMe, failure => {
    if (failure.error !== SERVER_FAILURE) form.setPassword('');
    setError(failure);
  });
  // The sheet stands only with an error that tells of a lock.
  useOnChange(error, () => lockedSheet.current?.open());
  useOnMount(() => {
    dispatchAction(getUserSessionClear());
    return () => dispatchAction(actionResetToDefault());
  });

  const onErrorDismissed = () => setError(undefined);

  const signIn = (username: string, password: string) => {
    onErrorDismissed();
    login.send({ username, password });
  };

  const onLoginPressed = () => {
    if (form.isReady) signIn(getUserNameForLogin(form.identifier), form.password);
  };

  const isTocuhIdEnabled = !!sensorType && !!form.credential?.username;
  const onBiometricAccess = async () => {
    if (!form.credential || !(await authenticate('Log in with Biometrics'))) return;
    signIn(form.credential.username, form.credential.password);
  };

  const moveOnForgotPassword = () => {
    onErrorDismissed();
    navigation.navigate(FORGOT_PASSWORD);
  };
  const moveToOnboardingHome = () => navigation.navigate(ONBORDING_HOME_ROUTE_REVAMP);

  return (
    <>
      <FormPage>
        <Image source={images.loginImages.loginBg} style={styles.picture} />
        <AppText style={styles.title} accessibilityRole="header" testID="loginTitleId">
          {strings('login_to_qelo')}
        </AppText>
        {!!error && (
          <ErrorBanner
            text={getLoginErrorText(error.error)}
            onDismiss={onErrorDismissed}
            style={styles.banner}
            testID="loginErrorId"
          />
        )}

        <LoginFields form={form} onSubmit={onLoginPressed} onForgotten={moveOnForgotPassword} />
        <Button
          text={strings('login_next_button_text')}
          isActive={form.isReady}
          isShadow={form.isReady}
          style={styles.button}
          inActiveStyle={styles.inactiveButton}
          onPress={onLoginPressed}
          testID="loginLoginBtnId"
        />

        <View style={styles.divider}>
          <View style={styles.line} />
          <AppText style={styles.or} testID="loginPassword">
            {strings('or_login_with')}
          </AppText>
          <View style={styles.line} />
        </View>
        {isTocuhIdEnabled && <BiometricEntry sensorType={sensorType} onPress={onBiometricAccess} />}
        <SocialLogin title="" {...social.callbacks} />

        <View style={styles.foot}>
          <AppTouchable {...setTestIdParams('loginNotaCustomerId')} onPress={moveToOnboardingHome}>
            <AppText style={styles.join} testID="loginJoinQeloId">
              {strings('login_join_qelo_text')}
            </AppText>
          </AppTouchable>
          <AppText style={styles.version} testID="loginAppVersionId">
            {appVersion}
          </AppText>
        </View>
      </FormPage>

      {!!error?.disabled && !!error.lastFailure && (
        <AccountLockedSheet ref={lockedSheet} lastFailure={byOwnClock(error.lastFailure)} />
      )}
      {/* A social sign-in can begin on the screen for a forgotten password, which covers this one. */}
      <EvenIfCovered>
        <FailureBottomSheet
          ref={social.unknownAccountSheet}
          message={strings('social_login_error_message')}
        />
        <FailureBottomSheet ref={social.genericSheet} message={strings('error_generic_message')} />
        <Loader loading={social.isBusy} />
      </EvenIfCovered>
      <Loader loading={login.isBusy} />
    </>
  );
}

const styles = StyleSheet.create({
  banner: { marginBottom: normalize(16) },
  picture: { width: normalize(183), height: normalize(149), alignSelf: 'center' },
  title: {
    marginVertical: normalize(16),
    fontFamily: Gilroy.Bold,
    fontSize: normalize(25),
    color: COLOR_BLACK,
    textAlign: 'center',
  },
  button: { backgroundColor: VIOLET_COLOR },
  inactiveButton: { backgroundColor: DISABLE_HOME_CONTROL_COLOR },
  divider: { flexDirection: 'row', alignItems: 'center', gap: normalize(12), marginVertical: normalize(20) },
  line: { flex: 1, height: 1, backgroundColor: BORDER_DIVIDER },
  or: { fontFamily: Gilroy.Medium, fontSize: normalize(14) },
  foot: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', gap: normalize(16), paddingTop: 32 },
  join: {
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(18),
    color: COLOR_PURPLE,
    textAlign: 'center',
  },
  version: {
    fontFamily: Gilroy.Regular,
    fontSize: normalize(12),
    color: SETTINGS_SUB_TEXT_COLOR,
    textAlign: 'center',
  },
});
