import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { trackEvent } from '@/services/analytics';
import { PASSWORD_INCORRECT } from '@/services/constants/resultCodes';
import { showAlert } from '@/services/device/alert';
import { isUndecided } from '@/services/gateway/failure';
import { logError } from '@/services/logger';
import type { ScreenProps } from '@/services/navigation';
import { useSlice } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { getUserCredential, saveUserCredential } from '@/services/storage/credentials';
import { BORDER_DIVIDER, COLOR_BLACK, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize, TOP_UP_BUTTON_ROOM } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { enhance as Panel } from '@/ui/enhance';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { Header } from '@/ui/headers/InAppHeader';
import { useOnMount } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import { PasswordInput } from '@/ui/inputs/PasswordInput';
import { KeyboardAwareScrollView } from '@/ui/KeyboardAwareScrollView';
import { Loader } from '@/ui/loaders/Loader';
import { PasswordRule } from '@/ui/PasswordRule';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { formStyles } from '../formStyles';
import { actionSignOutRequest } from '../state/auth';
import { askToChangePassword, type PasswordForm } from '../state/passwordChange';
import { PasswordChangedSheet } from './PasswordChangedSheet';
import { usePasswordForm } from './usePasswordForm';

/** Biometric sign-in and the remembered login use the stored pair. */
const setNewCredentials = async (password: string) => {
  const stored = await getUserCredential();
  if (stored) await saveUserCredential(stored.username, password);
};

const changeEverywhere = async (form: PasswordForm) => {
  const outcome = await askToChangePassword(form);
  if (outcome.is === 'answer') await setNewCredentials(form.newPwd).catch(logError);
  return outcome;
};

/** Changes the password of the signed-in subscriber, who then signs in anew. */
export function ChangePassword({ navigation }: ScreenProps<'CHANGE_PASSWORD'>) {
  const fields = usePasswordForm();
  const isSigningOut = useSlice('authReducer').isLoading;
  /** The password has been changed. */
  const mustSignOut = useRef(false);
  const changedSheet = useRef<SheetHandle>(null);

  const change = useRequest(changeEverywhere, {
    actsCovered: true,
    onAnswer: () => {
      mustSignOut.current = true;
      trackEvent(strings('event_password_change'));
      changedSheet.current?.open();
    },
    onError: error => {
      if (error?.message === PASSWORD_INCORRECT) return fields.refuseOldPassword();
      const mayBeChanged = error && isUndecided(error.response ?? error);
      const text = strings(mayBeChanged ? 'change_password_unconfirmed' : 'input_kivo_number_generic_error');
      showAlert('', text, [{ text: strings('ok') }]);
    },
  });
  const submitClick = () => {
    if (fields.isAccepted()) change.send(fields.form);
  };

  const updateUserDataAndMoveToLogin = () => {
    if (!mustSignOut.current) return;
    mustSignOut.current = false;
    dispatchAction(actionSignOutRequest());
  };
  // A user who leaves at once is quicker than the sheet.
  useOnMount(() => updateUserDataAndMoveToLogin);

  const field = (name: keyof PasswordForm, title: TextKey) => ({
    titleText: strings(title),
    inputTitleStyle: [formStyles.label, styles.label],
    value: fields.form[name],
    onChangeText: fields.change(name),
    onBlurHandler: fields.validationHandler,
    errorText: fields.errors[name],
  });

  return (
    <View style={styles.page}>
      <FocusAwareStatusBar backgroundColor={VIOLET_COLOR} />
      <Header
        navigation={navigation}
        content={strings('quick_access_menu_personal_settings_text')}
        homeVisible={false}
        helpVisible={false}
      />
      <Panel>
        <KeyboardAwareScrollView bounces={false} contentContainerStyle={styles.content}>
          <AppText style={styles.title} accessibilityRole="header" testID="ChangePasswordTitleID">
            {strings('change_password_title')}
          </AppText>
          <PasswordInput
            {...field('oldPwd', 'change_password_old_password')}
            onFocus={fields.enterOldPassword}
            testID="ChangePsswrdOldPsswrdID"
          />
          <PasswordInput
            isNew
            {...field('newPwd', 'change_password_enter_new_password')}
            onFocus={fields.enterNewPassword}
            testID="ChangePsswrdEnterNewPsswrdID"
          />
          <PasswordInput
            isNew
            {...field('confirmPwd', 'change_password_new_password')}
            editable={fields.editable}
            onSubmitEditing={() => fields.isAllValueEntered && submitClick()}
            testID="ChangePsswrdNewPsswrdID"
          />
          <View style={styles.separator} />
          <PasswordRule password={fields.form.newPwd} />
          <View style={styles.foot}>
            <Button
              text={strings('change_password_submit')}
              isActive={fields.isAllValueEntered}
              onPress={submitClick}
              testID="ChangePsswrdButtonID"
            />
          </View>
        </KeyboardAwareScrollView>
      </Panel>
      <PasswordChangedSheet ref={changedSheet} onClose={updateUserDataAndMoveToLogin} />
      <Loader loading={change.isBusy || isSigningOut} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flexGrow: 1, padding: normalize(28), paddingBottom: TOP_UP_BUTTON_ROOM },
  title: { fontFamily: Gilroy.Bold, fontSize: normalize(22), color: COLOR_BLACK, textAlign: 'left' },
  label: { marginTop: normalize(20) },
  separator: { height: 1, marginVertical: normalize(24), backgroundColor: BORDER_DIVIDER },
  foot: { flex: 1, justifyContent: 'flex-end' },
});
