import { getAssetExchangeParameters } from '@/features/lineServices/state/assetExchange';
import { actionClearSimSwapPhase } from '@/features/lineServices/state/simSwap';
import { getUserSessionClear } from '@/features/newLine/state/userSession';
import { getSubscriber } from '@/features/payments/state/subscriber';
import { settleEarlier } from '@/features/payments/state/unconfirmed';
import { planOfferRequest } from '@/features/plans/state/catalogue';
import { actionClearProfileReducer } from '@/features/profile/state/profile';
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
import { readRemoteVariables, whenRemoteVariablesAnswered } from '@/services/remoteVariables';
import { dispatchAction, getState } from '@/services/state/handle';
import { VOID } from '@/services/state/outcome';
import { AppStorage } from '@/services/storage/AppStorage';
import { useOnMount } from '@/ui/hooks/timing';
import { useLoad } from '@/ui/hooks/useRequest';
import { getUsageDetails } from '../state/usage';
import { useUnhurried } from './useUnhurried';

export const loadContactsIfAllowed = () => isContactsPermissionGranted(() => loadContacts());

/** Whoever orders a line on this phone later is served by these. */
const storeRemoteVariables = () => {
  const { signup_default_plan, isEsimEnabled } = readRemoteVariables();
  AppStorage.saveDefaultPlanCombinationId(signup_default_plan);
  AppStorage.setIsEsimEnabled(isEsimEnabled).catch(logError);
};

/** What was left unconfirmed before this start or sign-in: the subscriber looks for that money on his balance. */
const settleLastPayment = async () => {
  const { userId, msisdn } = getSubscriber();
  if ((await settleEarlier(userId)) === 'alreadyPaid') getUsageDetails(msisdn);
};

/** What a journey has left is cleared first, since the profile brings some of it along anew. */
const startSession = async () => {
  dispatchAction(actionClearProfileReducer());
  dispatchAction(getUserSessionClear());
  await removeJourneyValues().catch(logError);
  if (getState().authReducer.loginData) {
    const profile = await getProfileData();
    settleLastPayment().catch(logError);
    return profile;
  }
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
    whenRemoteVariablesAnswered(storeRemoteVariables);
    unhurried(() => {
      planOfferRequest();
      getCredentials();
      getAssetExchangeParameters();
      wasUpdateShown().then(wasShown => void (wasShown || getAppUpdateInfo()), logError);
    });
  });

  // A failure shows as a missing profile.
  return !useLoad(startSession, { onError: () => {}, actsCovered: true }).isBusy;
};
