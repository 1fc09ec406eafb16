import { strings } from '@/i18n/locale';
import { FormField } from '../shared/AccountPage';
import { splitFullName } from '../state/names';
import { recordOf } from './details';
import type { Registration } from './register';
import type { SocialAccount } from './SignUpChoice';

type Props = { value: string; isValid: boolean; onChangeText: (text: string) => void };

export const FullNameField = ({ isValid, ...field }: Props) => (
  <FormField
    {...field}
    label={strings('signup_full_name')}
    error={isValid ? undefined : strings('signup_fullname_error')}
    inputTestId="acName1Id"
    labelTestId="acName1IdLabel"
  />
);

type ByEmail = { fullName: string; email: string; password: string; birthDate: Date };

/** The sign-up of somebody who gives the name in one piece. */
export const registrationByFullName = async (form: ByEmail | SocialAccount): Promise<Registration> => {
  const events: Registration['events'] = [
    'event_account_creation_personal_info_submitted',
    'event_account_creation_otp_submitted',
  ];
  if ('fullName' in form) {
    const { fullName, email, password, birthDate } = form;
    const details = await recordOf({ ...splitFullName(fullName), email, birthDate });
    return { details: { ...details, password, loginProvider: null }, events };
  }
  const { name, email, authToken } = form.socialUserData;
  const details = await recordOf({ ...splitFullName(name), email });
  return { details: { ...details, loginProvider: form.socialLoginType }, authToken, events };
};
