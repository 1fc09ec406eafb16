import { useRef, useState } from 'react';
import { actionUpdatePromotionCartClear } from '@/features/checkout/state/promotionCart';
import { chooseAnotherNumber } from '@/features/numberChoice/shared/chooseAnotherNumber';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { DELIVERY_TYPE } from '@/services/constants/products';
import { formate } from '@/services/format/formate';
import { useAppNavigation } from '@/services/navigation';
import { CHECKOUT_SUMMARY, DELIVERY_SELECT } from '@/services/routes';
import { dispatchAction, getState } from '@/services/state/handle';
import { useRequest } from '@/ui/hooks/useRequest';
import { FailureBottomSheet } from '@/ui/sheets/FailureBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { earlierTries } from '../state/earlierTries';
import { holdsStoreSim } from '../state/journey';
import { AccountCreatedBottomSheet } from './AccountCreatedBottomSheet';
import { register, type Registration, type SignUpTrouble } from './register';

const messages: Record<SignUpTrouble, TextKey> = {
  numberLost: 'msisdn_released_on_payment',
  hasAccount: 'social_account_signup_already_done_message',
  hasOwnAccount: 'account_creation_already_made_message',
  notRegistered: 'error_generic_message',
  notSignedIn: 'bottom_sheet_something_went_wrong',
};

type Options = {
  /** How many screens of the account step are open, this one included. */
  screens: 1 | 2;
  /** In place of the failure sheet, when the server does not make the account. */
  onRefused?: () => void;
};

/** The sign-up of every account screen, from the record to the next step of the journey. Place its `sheets` once. */
export function useSignUp<Form>(
  registrationOf: (form: Form) => Promise<Registration>,
  { screens, onRefused }: Options,
) {
  const navigation = useAppNavigation();
  const createdSheet = useRef<SheetHandle>(null);
  const failureSheet = useRef<SheetHandle>(null);
  const [trouble, setTrouble] = useState<SignUpTrouble>('notRegistered');

  const showTrouble = (shown: SignUpTrouble) => {
    setTrouble(shown);
    failureSheet.current?.open();
  };

  const { send, isBusy } = useRequest(async (form: Form) => register(await registrationOf(form)), {
    onAnswer: () => createdSheet.current?.open(),
    onError: (found = 'notRegistered') => {
      if (onRefused && (found === 'hasAccount' || found === 'notRegistered')) onRefused();
      else showTrouble(found);
    },
  });

  const goToDeliverDetailsScreen = () => {
    navigation.pop(screens);
    if (holdsStoreSim(getState().journeyReducer.journeyType)) {
      dispatchAction(actionUpdatePromotionCartClear());
      navigation.navigate(CHECKOUT_SUMMARY, { sheetOpen: false });
    } else navigation.navigate(DELIVERY_SELECT, { deliveryType: DELIVERY_TYPE.DELIVERY_ONBOARDING });
  };

  const sheets = (
    <>
      <FailureBottomSheet
        ref={failureSheet}
        message={formate(strings(messages[trouble]), earlierTries.awaitingSignIn?.email)}
        onClosed={trouble === 'numberLost' ? () => chooseAnotherNumber(navigation) : undefined}
      />
      <AccountCreatedBottomSheet
        ref={createdSheet}
        onConfirmButtonPress={() => createdSheet.current?.close()}
        onClosed={goToDeliverDetailsScreen}
      />
    </>
  );

  return { send, isBusy, sheets, showFailure: () => showTrouble('notRegistered') };
}
