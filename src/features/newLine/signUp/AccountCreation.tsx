import { useRef } from 'react';
import { View } from 'react-native';
import { trackJourneyScreen } from '@/features/delivery/state/trackJourneyScreen';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import type { ScreenProps } from '@/services/navigation';
import { ACCOUNT_CREATION_MNP_CONFIRM_DETAIL, PASSWORD_CREATION } from '@/services/routes';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import { attempt } from '@/services/state/tasks';
import { AppText } from '@/ui/AppText';
import { useOnMount } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import { Loader } from '@/ui/loaders/Loader';
import { FailureBottomSheet } from '@/ui/sheets/FailureBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { ContinueButton, FormField, accountStyles } from '../shared/AccountPage';
import { PersonalDetails } from '../shared/PersonalDetails';
import { onlyLetters } from '../state/names';
import { recordOf } from './details';
import { SignUpChoice, type SocialAccount } from './SignUpChoice';
import { useEmailField } from './useEmailField';
import { usePersonalDetails } from './usePersonalDetails';

const providerEvents = {
  google: UxCamEvents.EmailGoogle,
  facebook: UxCamEvents.EmailFb,
  apple: UxCamEvents.EmailApple,
};

/** The account step for a number that is moved over. The screens after it make the account. */
export function AccountCreation({ navigation }: ScreenProps<'ACCOUNT_CREATION'>) {
  const failureSheet = useRef<SheetHandle>(null);
  const showFailure = () => failureSheet.current?.open();
  const person = usePersonalDetails(onlyLetters);
  const handOver = useRequest(attempt(recordOf), {
    onAnswer: payload => {
      logEventInUXCam(UxCamEvents.AccountEmail);
      navigation.navigate(PASSWORD_CREATION, { payload });
      trackEvent(strings('event_account_creation_personal_info_submitted'));
    },
    onError: showFailure,
  });
  const address = useEmailField(email => handOver.send({ ...person.entered, email }), showFailure);

  useOnMount(() => trackJourneyScreen('account_creation'));

  const toggleForm = (isOpen: boolean) => {
    if (isOpen) return;
    person.clearNames();
    address.clear();
  };

  const handleSocialLoginForMNP = (account: SocialAccount) => {
    logEventInUXCam(providerEvents[account.socialLoginType]);
    navigation.navigate(ACCOUNT_CREATION_MNP_CONFIRM_DETAIL, account);
  };

  return (
    <>
      <SignUpChoice
        onToggle={toggleForm}
        onSocialAccount={handleSocialLoginForMNP}
        onProviderFailure={showFailure}
      >
        <PersonalDetails {...person.fields} hasFourNames={person.isMNP} />
        <View>
          <FormField label={strings('account_creation_email_text')} {...address.field} />
          <AppText style={accountStyles.note}>{strings('account_creation_email_verification_msg')}</AppText>
        </View>
        <ContinueButton
          isActive={person.isFilledIn && !!address.email.trim()}
          onPress={() => address.check(person.submit(address.email))}
        />
      </SignUpChoice>
      <FailureBottomSheet ref={failureSheet} message={strings('error_generic_message')} />
      <Loader loading={address.isBusy || handOver.isBusy} />
    </>
  );
}
