import { useState } from 'react';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { EMAIL_NOT_ALLOWED, EMAIL_NOT_DELIVERABLE } from '@/services/constants/resultCodes';
import { formate } from '@/services/format/formate';
import { getDomainNameFromEmail } from '@/services/format/texts';
import { isValidEmail } from '@/services/format/validators';
import { answered } from '@/services/state/outcome';
import { AppStorage } from '@/services/storage/AppStorage';
import { useRequest } from '@/ui/hooks/useRequest';
import { codeOf } from '@/ui/inputs/cleaning';
import { askIsEmailTaken } from '../state/account';
import { hasTried } from './register';

const isTaken = async (email: string) => {
  if (hasTried({ userId: await AppStorage.getUserId(), email })) return answered(false);
  return askIsEmailTaken(email);
};

/** The e-mail address of a sign-up, and the server's check of it. */
export function useEmailField(onFree: (email: string) => void, onFailure: () => void) {
  const [email, setEmail] = useState('');
  const [error, setError] = useState<TextKey>();

  const { send, isBusy } = useRequest(isTaken, {
    onAnswer: (hasAccount, sent) =>
      hasAccount ? setError('account_creation_existing_email_validation_text') : onFree(sent),
    onError: failure => {
      const reason = failure?.data?.error;
      if (reason === EMAIL_NOT_ALLOWED) setError('email_not_verified_error_message');
      else if (reason === EMAIL_NOT_DELIVERABLE) setError('email_domain_error');
      else onFailure();
    },
  });

  const change = (text: string) => {
    setEmail(codeOf(text));
    setError(undefined);
  };

  /** An address that the server has refused is not sent again until it is edited. */
  const check = (isRestValid: boolean) => {
    if (!isValidEmail(email)) setError('account_creation_email_validation_text');
    else if (isRestValid && !error) send(email);
  };

  const field = {
    value: email,
    onChangeText: change,
    error: error && formate(strings(error), getDomainNameFromEmail(email)),
    placeholder: strings('account_creation_email_placeholder_text'),
    keyboardType: 'email-address',
    inputTestId: 'acEmailId',
    labelTestId: 'acEmailIdLabel',
  } as const;

  return { email, field, check, clear: () => change(''), isBusy };
}
