import { trackJourneyScreen } from '@/features/delivery/state/trackJourneyScreen';
import { strings } from '@/i18n/locale';
import type { ScreenProps } from '@/services/navigation';
import { useOnMount } from '@/ui/hooks/timing';
import { Loader } from '@/ui/loaders/Loader';
import { AccountPage, ContinueButton } from '../shared/AccountPage';
import { PersonalDetails } from '../shared/PersonalDetails';
import { endingInLetters } from '../state/names';
import { type Entered, recordOf } from './details';
import { type SocialAccount, socialAccountOf } from './SignUpChoice';
import { usePersonalDetails } from './usePersonalDetails';
import { useSignUp } from './useSignUp';

declare module '@/services/navigation' {
  interface RouteParams {
    ACCOUNT_CREATION_MNP_CONFIRM_DETAIL: SocialAccount;
  }
}

/** A moved number needs more than a provider tells: the names as on the papers, and the birth date. */
export function AccountCreationConfirm({ route }: ScreenProps<'ACCOUNT_CREATION_MNP_CONFIRM_DETAIL'>) {
  const { socialUserData, socialLoginType } = socialAccountOf(route.params);
  const { name, email, authToken } = socialUserData;
  const person = usePersonalDetails(endingInLetters, name);
  const signUp = useSignUp(
    async (entered: Entered) => ({
      details: { ...(await recordOf(entered)), loginProvider: socialLoginType },
      authToken,
      storesMovedNumber: true,
    }),
    { screens: 2 },
  );

  useOnMount(() => trackJourneyScreen('account_creation'));

  const onNextPressed = () => {
    if (!person.submit(email)) return;
    signUp.send({ ...person.entered, email });
  };

  return (
    <>
      <AccountPage title={strings('account_creation_mnp_confirm_detail_heading_text')}>
        <PersonalDetails {...person.fields} />
        <ContinueButton isActive={person.isFilledIn} onPress={onNextPressed} />
      </AccountPage>
      {signUp.sheets}
      <Loader loading={signUp.isBusy} />
    </>
  );
}
