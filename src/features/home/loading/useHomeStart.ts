import { planOfferRequest } from '@/features/catalogue/state/catalogue';
import { getUsageDetails } from '@/features/line/state/usage';
import { getAssetExchangeParameters } from '@/features/lineServices/state/assetExchange';
import { actionClearSimSwapPhase } from '@/features/lineServices/state/simSwap';
import { getUserSessionClear } from '@/features/newLine/state/userSession';
import { closePayment, findArrived, readOpenPayments } from '@/features/payments/state/unconfirmed';
import { actionClearProfileReducer, getOwnNumber } from '@/features/profile/state/profile';
import { getProfileData } from '@/features/profile/state/profileApi';
import { removeJourneyValues } from '@/features/session/state/clearUserSessionDetails';
import { forgetUser } from '@/features/session/state/forgetUser';
import { useHelpCentreSetUp } from '@/features/session/state/useHelpCentreSetUp';
import { useUpdatePrompt, wasUpdateShown } from '@/features/session/state/useUpdatePrompt';
import { appEventBus } from '@/services/appEventBus';
import { APP_EVENTS_ENUM } from '@/services/constants/app';
import { loadContacts } from '@/services/device/contacts';
import { isContactsPermissionGranted } from '@/services/device/permissions';
import { useZendeskApi } from '@/services/helpCentre';
import { logError } from '@/services/logger';
import { useAppNavigation } from '@/services/navigation';
import { dispatchAction, getState } from '@/services/state/handle';
import { VOID } from '@/services/state/outcome';
import { useReturnToApp } from '@/ui/hooks/events';
import { useOnChange, useOnFocus, useOnMount } from '@/ui/hooks/timing';
import { useLoad } from '@/ui/hooks/useRequest';
import { useUnhurried } from './useUnhurried';

export const loadContactsIfAllowed = () => isContactsPermissionGranted(() => loadContacts());

/** A payment that nobody could confirm may have arrived since. The new balance tells of it, to whoever sees that. */
const lookForPayments = async (isSeen: () => boolean) => {
  const open = await readOpenPayments({ withPast: true });
  if (!open.length) return;
  const arrived = await findArrived(open);
  const usage = await getUsageDetails(getOwnNumber());
  if (usage.is === 'answer' && isSeen()) arrived.forEach(closePayment);
};

/** What a journey has left is cleared first, since the profile brings some of it along anew. */
const startSession = async () => {
  dispatchAction(actionClearProfileReducer());
  dispatchAction(getUserSessionClear());
  await removeJourneyValues().catch(logError);
  if (getState().authReducer.loginData) return getProfileData();
  // The plain storage led here, but the protected one has lost the sign-in.
  await forgetUser();
  return VOID;
};

/** The chores of the home screen's creation. True once the profile has been asked for, with whatever result. */
export const useHomeStart = () => {
  const { getCredentials, getAppUpdateInfo } = useZendeskApi();
  const unhurried = useUnhurried();
  useHelpCentreSetUp();
  useUpdatePrompt();

  useOnMount(() => {
    dispatchAction(actionClearSimSwapPhase());
    appEventBus.emit(APP_EVENTS_ENUM.navigationStateChanged, '1');
    loadContactsIfAllowed();
    unhurried(() => {
      planOfferRequest();
      getCredentials();
      getAssetExchangeParameters();
      wasUpdateShown().then(wasShown => void (wasShown || getAppUpdateInfo()), logError);
    });
  });

  // A failure shows as a missing profile.
  const isStarted = !useLoad(startSession, { onError: () => {}, actsCovered: true }).isBusy;

  const { isFocused } = useAppNavigation();
  const look = () => void (isStarted && isFocused() && lookForPayments(isFocused).catch(logError));
  useOnChange(isStarted, look);
  useOnFocus(look);
  useReturnToApp(look);
  return isStarted;
};
