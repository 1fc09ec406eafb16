import { useRef } from 'react';
import { StyleSheet, type TextInputInstance, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { setTestIdParams } from '@/services/format/testIds';
import { COLOR_PURPLE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { PasswordInput } from '@/ui/inputs/PasswordInput';
import { formStyles } from '../formStyles';
import { IdentifierField } from '../IdentifierField';
import { RememberMe } from './RememberMe';
import type { useLoginForm } from './useLoginForm';

type Props = { form: ReturnType<typeof useLoginForm>; onSubmit: () => void; onForgotten: () => void };

export function LoginFields({ form, onSubmit, onForgotten }: Props) {
  const passwordField = useRef<TextInputInstance>(null);
  return (
    <>
      <IdentifierField
        label={strings('login_email_text')}
        labelTestId="loginErrorTextId"
        value={form.identifier}
        textSize={15}
        onChangeText={form.setIdentifier}
        onFocus={form.hideMessage}
        onBlur={form.checkEmail}
        onSubmitEditing={() => passwordField.current?.focus()}
        testId="loginEmailId"
        isWrong={!form.isMessageHidden}
        errorTestId="loginErrorEmailValidateId"
      />

      <View style={styles.password}>
        <PasswordInput
          ref={passwordField}
          titleText={strings('login_password_text')}
          inputTitleStyle={formStyles.label}
          value={form.password}
          onChangeText={form.setPassword}
          onSubmitEditing={onSubmit}
          testID="loginPwdId"
        />
      </View>

      <View style={styles.row}>
        <RememberMe isOn={form.rememberMe} onPress={form.toggleRememberMe} />
        <AppTouchable {...setTestIdParams('loginForgotPwdId')} onPress={onForgotten}>
          <AppText style={styles.forgotten} testID="loginPassword">
            {strings('login_forgot_password_text')}
          </AppText>
        </AppTouchable>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  password: { marginTop: normalize(16) },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: normalize(16),
    marginBottom: normalize(8),
  },
  forgotten: { fontFamily: Gilroy.Semibold, fontSize: normalize(14), color: COLOR_PURPLE },
});
