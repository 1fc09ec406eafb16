import { useEffect, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useCart } from '@/features/checkout/cart';
import { useAssetExchangeApi } from '@/features/lineServices/assetExchange';
import { actionClearSimSwapPhase } from '@/features/lineServices/simSwap';
import { clearKYCState } from '@/features/portIn/kyc';
import { planRenewalClearSubscribeData } from '@/features/plans/planPurchase';
import { actionClearProfileReducer } from '@/features/profile/profile';
import { useProfileApi } from '@/features/profile/profileApi';
import { clearUserSessionDetails } from '@/features/session/clearUserSessionDetails';
import { useHelpCentreSetUp } from '@/features/session/useHelpCentreSetUp';
import { useUpdatePrompt, wasUpdateShown } from '@/features/session/useUpdatePrompt';
import { appEventBus } from '@/services/appEventBus';
import { APP_EVENTS_ENUM } from '@/services/constants/app';
import { loadContacts } from '@/services/device/contacts';
import { isContactsPermissionGranted } from '@/services/device/permissions';
import { stopHelpCentreNotifications, useZendeskApi } from '@/services/helpCentre';
import { setInboxUser } from '@/services/inbox';
import { logError } from '@/services/logger';
import { readRemoteVariables, whenRemoteVariablesAnswered } from '@/services/remoteVariables';
import type { AppState } from '@/services/state/appState';
import { dispatchAction, getState } from '@/services/state/handle';
import { NAVIGATION_HOME_STATE, updateNavigationState } from '@/services/state/shell';
import { AppStorage } from '@/services/storage/AppStorage';
import { actionDashboardDataClear } from '../dashboard';
import { actionGetUsageDetailsClear } from '../usage';

export const refreshContacts = () => isContactsPermissionGranted(() => loadContacts());

/** Begins the signed-in session: what earlier ones left is cleared, and then the profile is read. */
const useSessionStart = () => {
  const activation = useSelector(
    (state: AppState) => state.activateBundleOfferReducer.isBundleOfferActivated,
  );
  const { getProfileData } = useProfileApi();
  const { getCredentials, getAppUpdateInfo } = useZendeskApi();
  const { getAssetExchangeParameters } = useAssetExchangeApi();
  const dispatch = useDispatch();
  const [isStarted, setIsStarted] = useState(false);

  const askForUpdate = async () => {
    if (!(await wasUpdateShown())) await getAppUpdateInfo();
  };

  const startSession = async (isOver: () => boolean) => {
    dispatchAction(actionClearProfileReducer());
    dispatchAction(planRenewalClearSubscribeData());
    appEventBus.emit(APP_EVENTS_ENUM.navigationStateChanged, '1');
    getCredentials();
    askForUpdate().catch(logError);
    refreshContacts();
    if (!getState().assetExchangeReducer.assetExchangeParameters) getAssetExchangeParameters();

    // It wipes what the profile brings along, so that is read afterwards.
    await clearUserSessionDetails(dispatch).catch(logError);
    if (isOver()) return;
    await getProfileData();
    setIsStarted(true);
  };

  // With new partner apps everything is read once more.
  useEffect(() => {
    let isOver = false;
    startSession(() => isOver);
    return () => {
      isOver = true;
    };
  }, [activation]);
  return isStarted;
};

/** Whoever orders a line on this phone later is served by these. */
const storeRemoteVariables = () => {
  const { signup_default_plan, isEsimEnabled } = readRemoteVariables();
  AppStorage.saveDefaultPlanCombinationId(signup_default_plan);
  AppStorage.setIsEsimEnabled(isEsimEnabled).catch(logError);
};

const forgetUser = () => {
  dispatchAction(actionClearProfileReducer());
  dispatchAction(actionGetUsageDetailsClear());
  dispatchAction(updateNavigationState(NAVIGATION_HOME_STATE));
  dispatchAction(actionDashboardDataClear());
  dispatchAction(clearKYCState());
  stopHelpCentreNotifications().catch(logError);
  setInboxUser(undefined);
  AppStorage.clearStorage().catch(logError);
  AppStorage.setIsSocialLogin(false);
  AppStorage.setUserId(' ');
};

/** The chores of the home screen's creation. True once the profile has been asked for, with whatever result. */
export const useHomeStart = () => {
  const loginData = useSelector((state: AppState) => state.authReducer.loginData);
  const { planOfferRequest } = useCart();

  useEffect(() => {
    if (!loginData) forgetUser();
  }, [loginData]);

  useEffect(() => {
    planOfferRequest();
    dispatchAction(actionClearSimSwapPhase());
    whenRemoteVariablesAnswered(storeRemoteVariables);
  }, []);

  useHelpCentreSetUp();
  useUpdatePrompt();
  return useSessionStart();
};
