import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { trackJourneyScreen } from '@/features/delivery/state/trackJourneyScreen';
import { strings } from '@/i18n/locale';
import { registerAttributes } from '@/services/analytics';
import { isValidPassword } from '@/services/format/validators';
import type { ScreenProps } from '@/services/navigation';
import { ACCOUNT_CREATION_MAIN_APPLE_CONFIRMATION } from '@/services/routes';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import { AppStorage } from '@/services/storage/AppStorage';
import { useOnMount } from '@/ui/hooks/timing';
import { LoaderV2 } from '@/ui/loaders/LoaderV2';
import { ContinueButton, FormField } from '../shared/AccountPage';
import { hasLastName, isFullName, onlyLetters } from '../state/names';
import { FullNameField, registrationByFullName } from './fullName';
import { PasswordPair, usePasswordPair } from './PasswordPair';
import { SignUpChoice, type SocialAccount } from './SignUpChoice';
import { useEmailField } from './useEmailField';
import { useSignUp } from './useSignUp';

/** The account step for a new number. */
export function AccountCreationMain({ navigation }: ScreenProps<'ACCOUNT_CREATION_MAIN'>) {
  const [fullName, setFullName] = useState('');
  const [isNameValid, setIsNameValid] = useState(true);
  // The form asks for no birth date. The server is sent the day on which it was opened.
  const [birthDate] = useState(() => new Date());
  const pair = usePasswordPair(isValidPassword);
  const { password, retype } = pair;
  const signUp = useSignUp(registrationByFullName, { screens: 1 });
  const address = useEmailField(
    email => signUp.send({ fullName, email, password, birthDate }),
    signUp.showFailure,
  );
  const { email } = address;
  const isFocused = useIsFocused();

  useOnMount(() => trackJourneyScreen('account_creation'));

  const changeName = (text: string) => {
    setFullName(onlyLetters(text));
    setIsNameValid(true);
  };

  const toggleForm = (isOpen: boolean) => {
    logEventInUXCam(UxCamEvents.AccountEmail);
    if (isOpen) return;
    changeName('');
    address.clear();
    pair.clear();
  };

  const onNextPressed = () => {
    setIsNameValid(isFullName(fullName));
    AppStorage.getUserId().then(userId => registerAttributes(userId, { email, firstName: fullName }));
    address.check(isFullName(fullName) && pair.isValid);
  };

  const goOnWithProvider = (account: SocialAccount) => {
    const isEnough = account.socialLoginType === 'apple' ? isFullName : hasLastName;
    if (isEnough(account.socialUserData.name)) signUp.send(account);
    else navigation.navigate(ACCOUNT_CREATION_MAIN_APPLE_CONFIRMATION, account);
  };

  return (
    <>
      <SignUpChoice
        onToggle={toggleForm}
        onSocialAccount={goOnWithProvider}
        onProviderFailure={signUp.showFailure}
      >
        <FullNameField value={fullName} isValid={isNameValid} onChangeText={changeName} />
        <FormField label={strings('email_text')} {...address.field} />
        <PasswordPair
          pair={pair}
          title={strings('signup_password')}
          retypeTitle={strings('signup_re_type_password')}
        />
        <ContinueButton
          isActive={Boolean(fullName.trim() && email.trim() && password) && password === retype}
          onPress={onNextPressed}
        />
      </SignUpChoice>
      {signUp.sheets}
      <LoaderV2 loading={isFocused && (address.isBusy || signUp.isBusy)} />
    </>
  );
}
