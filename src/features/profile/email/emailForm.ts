import type { TextKey } from '@/i18n/texts/types';
import { isValidEmail } from '@/services/format/validators';
import { codeOf } from '@/ui/inputs/cleaning';

type EmailForm = {
  address: string;
  confirmation: string;
  addressError?: TextKey;
  isMismatch: boolean;
  /** The second field opens once the first has passed its checks. */
  isUnlocked: boolean;
  isInUse: boolean;
  canSubmit: boolean;
};

export const emptyForm: EmailForm = {
  address: '',
  confirmation: '',
  isMismatch: false,
  isUnlocked: false,
  isInUse: false,
  canSubmit: false,
};

const isSame = (a: string, b: string) => a.toLowerCase() === b.toLowerCase();

const errorOf = ({ address, isInUse }: EmailForm, current: string): TextKey | undefined => {
  if (isInUse) return 'email_settings_email_already_exists';
  if (!isValidEmail(address)) return 'email_settings_errorText_format';
  return isSame(address, current) ? 'email_settings_email_not_new' : undefined;
};

// The fields are checked when they are left, not while they are typed in.

export const typeAddress = (form: EmailForm, text: string): EmailForm => ({
  ...form,
  address: codeOf(text),
  isInUse: false,
  canSubmit: false,
});

export const typeConfirmation = (form: EmailForm, text: string): EmailForm => ({
  ...form,
  confirmation: codeOf(text),
  canSubmit: false,
});

export const leaveAddress = (form: EmailForm, current: string): EmailForm => {
  const addressError = errorOf(form, current);
  if (addressError) return { ...form, addressError, isMismatch: false, canSubmit: false };
  const canSubmit = isSame(form.address, form.confirmation);
  return {
    ...form,
    addressError,
    isUnlocked: true,
    isMismatch: !canSubmit && !!form.confirmation,
    canSubmit,
  };
};

export const leaveConfirmation = (form: EmailForm): EmailForm => {
  if (!isConfirmationOpen(form)) return form;
  const canSubmit = isValidEmail(form.address) && isSame(form.address, form.confirmation);
  return { ...form, isMismatch: !canSubmit, canSubmit };
};

export const markInUse = (form: EmailForm) => leaveAddress({ ...form, isInUse: true }, '');

export const isConfirmationOpen = (form: EmailForm) => form.isUnlocked && !form.addressError;
