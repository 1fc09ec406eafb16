import AsyncStorage from '@react-native-async-storage/async-storage';
import { useEffect, useRef, useState } from 'react';
import { AppState as DeviceState } from 'react-native';
import { useSelector } from 'react-redux';
import { useCart } from '@/features/checkout/cart';
import {
  APP_UPDATE_INFO_SHOWN_KEY,
  type AppUpdateInfo,
  checkAppUpdateInfo,
} from '@/features/session/appUpdate';
import { actionResetToDefault } from '@/features/signIn/auth';
import { actionSocialLoginClear, actionSocialSignupClear } from '@/features/signIn/social';
import { getLocaleInitials, strings } from '@/i18n/locale';
import { trackScreen } from '@/services/analytics';
import { appEventBus } from '@/services/appEventBus';
import { setVoucherNotAllowedJourney } from '@/services/constants/products';
import { useZendeskApi, zendeskInit } from '@/services/helpCentre';
import { logError } from '@/services/logger';
import { readRemoteVariables, whenRemoteVariablesAnswered } from '@/services/remoteVariables';
import type { AppState } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { getCityList } from './city';

const wasUpdateOffered = async () => (await AsyncStorage.getItem(APP_UPDATE_INFO_SHOWN_KEY)) !== 'false';

/** Whether the road for users with a SIM from a store is offered: not before anything is known of it. */
const useStoreSimFlag = () => {
  const [isOffered, setIsOffered] = useState<boolean>();

  useEffect(() => {
    AppStorage.getActivateTazuSimButtonEnabled().then(
      cached => setIsOffered(live => live ?? Boolean(cached)),
      logError,
    );
    let isOpen = true;
    whenRemoteVariablesAnswered(() => {
      if (!isOpen) return;
      const variables = readRemoteVariables();
      setVoucherNotAllowedJourney(variables.notAllowedVoucherInJourney);
      AppStorage.saveActivateTazuSimButtonEnabled(variables.ActivateTazuSimButtonEnabled);
      AppStorage.saveDefaultPlanCombinationId(variables.signup_default_plan);
      AppStorage.saveShowAddOnPageOnSignUp(variables.ShowAddonsPage);
      AppStorage.setIsEsimEnabled(variables.isEsimEnabled).catch(logError);
      setIsOffered(Boolean(variables.ActivateTazuSimButtonEnabled));
    });
    return () => {
      isOpen = false;
    };
  }, []);

  return isOffered;
};

/** Offers an update once in a run, and a forced one at every return to the app. */
const useUpdatePrompt = () => {
  const info = useSelector((state: AppState) => state.zendeskReducer.appUpdateInfo);
  const offered = useRef<AppUpdateInfo>(undefined);

  useEffect(() => {
    if (!info) return;
    wasUpdateOffered().then(wasOffered => {
      if (wasOffered) return;
      offered.current = info;
      checkAppUpdateInfo(info);
    }, logError);
  }, [info]);

  useEffect(() => {
    let previous = DeviceState.currentState;
    const subscription = DeviceState.addEventListener('change', next => {
      const isBack = next === 'active' && (previous === 'inactive' || previous === 'background');
      if (isBack && offered.current?.forceUpdate === 'true') checkAppUpdateInfo(offered.current);
      previous = next;
    });
    return () => subscription.remove();
  }, []);
};

const useHelpCentreSetUp = () => {
  const { isResponse, isError } = useSelector((state: AppState) => state.zendeskReducer);
  useEffect(() => {
    zendeskInit(isResponse);
  }, [isResponse, isError]);
};

/** What the first screen prepares while the newcomer looks at it. */
export const useFirstScreenStart = () => {
  const isCityListMissing = useSelector((state: AppState) => !state.cityReducer.cityList);
  const { planSelectionRequestV2 } = useCart();
  const { getCredentials, getAppUpdateInfo } = useZendeskApi();
  const isStoreSimOffered = useStoreSimFlag();
  useUpdatePrompt();
  useHelpCentreSetUp();

  useEffect(() => {
    const prepare = async () => {
      getCredentials();
      await planSelectionRequestV2();
      if (!(await wasUpdateOffered())) await getAppUpdateInfo();
      appEventBus.emit('navigationStateChanged', '1');
      trackScreen(strings('screen_onboarding_menu'));
    };
    dispatchAction(actionResetToDefault());
    // An exchange that was interrupted must not count as running for good.
    dispatchAction(actionSocialSignupClear());
    dispatchAction(actionSocialLoginClear());
    prepare().catch(logError);
    if (isCityListMissing) dispatchAction(getCityList({ lang: getLocaleInitials() }));
  }, []);

  return { isStoreSimOffered };
};
