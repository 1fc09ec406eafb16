import { useRef, useState } from 'react';
import { trackJourneyScreen } from '@/features/delivery/state/trackJourneyScreen';
import { strings } from '@/i18n/locale';
import type { ScreenProps } from '@/services/navigation';
import { AppText } from '@/ui/AppText';
import { useOnMount } from '@/ui/hooks/timing';
import { Loader } from '@/ui/loaders/Loader';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { AccountPage, ContinueButton, accountStyles } from '../shared/AccountPage';
import { isPortIn } from '../state/journey';
import type { SignUpRecord } from '../state/signUpRecord';
import { PasswordPair, usePasswordPair } from './PasswordPair';
import type { Registration } from './register';
import { useSignUp } from './useSignUp';

declare module '@/services/navigation' {
  interface RouteParams {
    PASSWORD_CREATION: { payload: SignUpRecord };
  }
}

const registrationOf = async (details: SignUpRecord): Promise<Registration> => ({
  details: { ...details, emailId: details.email },
  events: ['event_account_creation_otp_submitted'],
  isCreatedFirst: !isPortIn(details.journeyType),
});

/** The second half of the e-mail sign-up for a moved number. */
export function PasswordCreation({ route }: ScreenProps<'PASSWORD_CREATION'>) {
  const errorSheet = useRef<SheetHandle>(null);
  const [isServiceDown, setIsServiceDown] = useState(false);
  const pair = usePasswordPair(Boolean);
  const { password, retype } = pair;
  const signUp = useSignUp(registrationOf, {
    screens: 2,
    onRefused: () => {
      setIsServiceDown(true);
      errorSheet.current?.open();
    },
  });

  useOnMount(() => trackJourneyScreen('account_password_creation'));

  const onNextPressed = () => {
    if (!password || !retype) return pair.demand();
    // On a phone the press leaves the cursor in its field, so that nothing has been checked yet.
    pair.validationHandler();
    if (!pair.isValid) return;
    setIsServiceDown(false);
    signUp.send({ ...route.params.payload, password });
  };

  return (
    <>
      <AccountPage title={strings('password_creation_heading_text')}>
        <PasswordPair
          pair={pair}
          title={strings('password_creation_password_text')}
          retypeTitle={strings('password_creation_confirm_password_text')}
        />
        {isServiceDown && (
          <AppText role="alert" style={accountStyles.error}>
            {strings('account_activation_generic_error')}
          </AppText>
        )}
        <ContinueButton isActive={Boolean(password && retype)} onPress={onNextPressed} testID="acPwdNextId" />
      </AccountPage>
      {signUp.sheets}
      <ErrorBottomSheet ref={errorSheet} />
      <Loader loading={signUp.isBusy} />
    </>
  );
}
