import { useState } from 'react';
import { trackJourneyScreen } from '@/features/delivery/state/trackJourneyScreen';
import { strings } from '@/i18n/locale';
import type { ScreenProps } from '@/services/navigation';
import { useOnChange, useOnMount } from '@/ui/hooks/timing';
import { Loader } from '@/ui/loaders/Loader';
import { AccountPage, ContinueButton } from '../shared/AccountPage';
import { endingInLetters, isFullName } from '../state/names';
import { FullNameField, registrationByFullName } from './fullName';
import { type SocialAccount, socialAccountOf } from './SignUpChoice';
import { useSignUp } from './useSignUp';

declare module '@/services/navigation' {
  interface RouteParams {
    ACCOUNT_CREATION_MAIN_APPLE_CONFIRMATION: SocialAccount;
  }
}

/** Asks for the name when a provider, Apple or another, gave too little of it. */
export function AccountCreationMainAppleConfirmation({
  route,
}: ScreenProps<'ACCOUNT_CREATION_MAIN_APPLE_CONFIRMATION'>) {
  const { socialUserData, socialLoginType } = socialAccountOf(route.params);
  const [name, setName] = useState(socialUserData.name);
  const [isNameValid, setIsNameValid] = useState(true);
  const signUp = useSignUp(registrationByFullName, { screens: 2 });

  useOnMount(() => trackJourneyScreen('account_creation'));
  useOnChange(socialUserData.name, setName);

  const onNextPressed = () => {
    setIsNameValid(isFullName(name));
    if (isFullName(name)) signUp.send({ socialUserData: { ...socialUserData, name }, socialLoginType });
  };

  return (
    <>
      <AccountPage title={strings('account_creation_mnp_confirm_detail_heading_text')}>
        <FullNameField
          value={name}
          isValid={isNameValid}
          onChangeText={text => setName(endingInLetters(text))}
        />
        <ContinueButton isActive={!!name.trim()} onPress={onNextPressed} />
      </AccountPage>
      {signUp.sheets}
      <Loader loading={signUp.isBusy} />
    </>
  );
}
