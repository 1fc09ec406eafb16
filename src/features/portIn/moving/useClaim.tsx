import { useRef, useState } from 'react';
import { setJourneyType } from '@/features/newLine/state/journey';
import type { NumberRecord } from '@/features/numberChoice/state/numberRecord';
import { clearUserSessionDetails } from '@/features/session/state/clearUserSessionDetails';
import { useIsConnected } from '@/services/device/network';
import { logError } from '@/services/logger';
import { type Navigation, useAppNavigation } from '@/services/navigation';
import { LOGIN_ROUTE, MSISDN_PLAN_SELECTION } from '@/services/routes';
import { dispatchAction } from '@/services/state/handle';
import { useRequest } from '@/ui/hooks/useRequest';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { type EarlierRegistration, earlierRegistrationOf } from './conflict';
import { claimNumber, claimNumberAnew, NOT_DROPPED, portInJourney } from './moveNumber';
import { ParallelRegistrationSheet } from './ParallelRegistrationSheet';

const logoutAndClearCache = async (navigation: Navigation, { socialLogin, email }: EarlierRegistration) => {
  navigation.popToTop();
  await clearUserSessionDetails(dispatchAction).catch(logError);
  navigation.navigate(LOGIN_ROUTE, { userEmail: socialLogin ? '' : (email ?? '') });
};

/** From Kivo's consent to the page for number and plan, by way of an earlier registration if there is one. */
export function useClaim(msisdn: string, onEnded: (hasFailed: boolean) => void) {
  const navigation = useAppNavigation();
  const isOnline = useIsConnected();
  const sheet = useRef<SheetHandle>(null);
  const errorSheet = useRef<SheetHandle>(null);
  const [earlier, setEarlier] = useState<EarlierRegistration>({});

  const reactions = {
    onAnswer: (msisdnData: NumberRecord) => {
      onEnded(false);
      sheet.current?.close();
      dispatchAction(setJourneyType(portInJourney()));
      navigation.navigate(MSISDN_PLAN_SELECTION, { msisdnData });
    },
    onError: (error: unknown) => {
      if (error === NOT_DROPPED) return errorSheet.current?.open();
      const found = earlierRegistrationOf(error);
      onEnded(!found);
      if (!found) return sheet.current?.close();
      setEarlier(found);
      sheet.current?.open();
    },
  };
  const claim = useRequest(claimNumber, reactions);
  const startOver = useRequest(
    ({ userId }: EarlierRegistration) => claimNumberAnew(msisdn, userId),
    reactions,
  );

  const signIn = () => {
    sheet.current?.close();
    logoutAndClearCache(navigation, earlier);
  };

  return {
    begin: () => claim.send(msisdn),
    isBusy: claim.isBusy,
    sheet: (
      <ParallelRegistrationSheet
        ref={sheet}
        earlier={earlier}
        // A request that is held for want of a network must not lock the sheet.
        isMNPDeletionLoading={startOver.isBusy && isOnline}
        onStartOver={() => startOver.send(earlier)}
        onSignIn={signIn}
      >
        <ErrorBottomSheet ref={errorSheet} />
      </ParallelRegistrationSheet>
    ),
  };
}
