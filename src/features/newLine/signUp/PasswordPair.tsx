import { useRef, useState } from 'react';
import type { TextInputInstance } from 'react-native';
import { strings } from '@/i18n/locale';
import { isValidPassword } from '@/services/format/validators';
import { PasswordInput } from '@/ui/inputs/PasswordInput';
import { PasswordRule } from '@/ui/PasswordRule';
import { accountStyles } from '../shared/AccountPage';

const empty = { password: '', retype: '', isUnlocked: false, isWeak: false, isMismatch: false, isDue: false };

/** A new password and its retype, which is locked until the password is one that `unlocks` it. */
export function usePasswordPair(unlocks: (password: string) => boolean) {
  const [pair, setPair] = useState(empty);
  const { password, retype } = pair;
  const change = (changes: Partial<typeof empty>) => setPair(before => ({ ...before, ...changes }));
  const isStrong = isValidPassword(password);

  return {
    ...pair,
    isValid: isStrong && password === retype,
    enterPassword: () => change({ retype: '', isMismatch: false }),
    changePassword: (text: string) =>
      change({ password: text, isWeak: false, isDue: false, isUnlocked: pair.isUnlocked || unlocks(text) }),
    changeRetype: (text: string) => change({ retype: text, isMismatch: false, isDue: false }),
    /** From now on an empty field is an error. */
    demand: () => change({ isDue: true }),
    validationHandler: () =>
      change({
        isUnlocked: isStrong,
        isWeak: !isStrong && !!password,
        isMismatch: !!retype && retype !== password,
      }),
    clear: () => setPair(empty),
  };
}

const passwordError = ({ password, isDue, isWeak }: typeof empty) => {
  if (isDue && !password) return strings('password_empty_error');
  return isWeak ? strings('password_creation_password_validation_msg') : '';
};

const retypeError = ({ password, retype, isDue, isWeak, isMismatch }: typeof empty) => {
  if (isDue && password && !retype) return strings('confirm_password_empty_error');
  return isMismatch && !isWeak ? strings('password_creation_password_matching_msg') : '';
};

type Props = { pair: ReturnType<typeof usePasswordPair>; title: string; retypeTitle: string };

export function PasswordPair({ pair, title, retypeTitle }: Props) {
  const retypeField = useRef<TextInputInstance>(null);
  const common = {
    isNew: true,
    inputTitleStyle: accountStyles.label,
    errorStyle: accountStyles.error,
    onBlurHandler: pair.validationHandler,
  };

  return (
    <>
      <PasswordInput
        {...common}
        titleText={title}
        value={pair.password}
        errorText={passwordError(pair)}
        returnType="next"
        onFocus={pair.enterPassword}
        onChangeText={pair.changePassword}
        onSubmitEditing={() => retypeField.current?.focus()}
        testID="acPwd1Id"
        testIDLabel="acPasswordIdLabel"
      />
      <PasswordInput
        {...common}
        ref={retypeField}
        titleText={retypeTitle}
        value={pair.retype}
        editable={pair.isUnlocked}
        errorText={retypeError(pair)}
        onChangeText={pair.changeRetype}
        testID="acPwd2Id"
        testIDLabel="showRetypePasswordBtnId"
        testIDIcon="showRetypePasswordBtnId"
      />
      <PasswordRule password={pair.password} />
    </>
  );
}
