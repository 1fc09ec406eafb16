import { useState } from 'react';
import { strings } from '@/i18n/locale';
import { isValidPassword } from '@/services/format/validators';
import type { PasswordForm } from '../state/passwordChange';

const empty: PasswordForm = { oldPwd: '', newPwd: '', confirmPwd: '' };

/** The three fields of a password change, and what is wrong with each. */
export function usePasswordForm() {
  const [form, setForm] = useState(empty);
  const [errors, setErrors] = useState(empty);
  const { oldPwd, newPwd, confirmPwd } = form;

  const showErrors = (changes: Partial<PasswordForm>) => setErrors(shown => ({ ...shown, ...changes }));
  const change = (field: keyof PasswordForm) => (text: string) =>
    setForm(typed => ({ ...typed, [field]: text }));

  const isNewValid = isValidPassword(newPwd);
  const isSame = newPwd === oldPwd;
  const notMatching = confirmPwd === newPwd ? '' : strings('change_password_not_match');

  const validationHandler = () => {
    const notMeeting = newPwd && strings('change_password_not_meeting_criteria');
    showErrors({
      newPwd: !isNewValid ? notMeeting : isSame ? strings('new_old_password_same') : '',
      confirmPwd: confirmPwd && notMatching,
    });
  };

  /** The last check before the form is sent. */
  const isAccepted = () => {
    const newPwdError = isNewValid ? '' : strings('change_password_not_meeting_criteria');
    setErrors({ oldPwd: '', newPwd: newPwdError, confirmPwd: notMatching });
    return !newPwdError && !notMatching;
  };

  return {
    form,
    errors,
    editable: isNewValid && !isSame,
    change,
    validationHandler,
    isAccepted,
    isAllValueEntered: Boolean(oldPwd && newPwd && confirmPwd && !errors.newPwd && !errors.confirmPwd),
    enterOldPassword: () => showErrors({ oldPwd: '' }),
    enterNewPassword: () => {
      change('confirmPwd')('');
      showErrors({ confirmPwd: '' });
    },
    refuseOldPassword: () => showErrors({ oldPwd: strings('change_password_wrong_password') }),
  };
}
