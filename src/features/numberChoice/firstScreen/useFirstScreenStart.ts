import { useState } from 'react';
import { planSelectionRequestV2 } from '@/features/catalogue/state/catalogue';
import { useHelpCentreSetUp } from '@/features/session/state/useHelpCentreSetUp';
import { useUpdatePrompt, wasUpdateShown } from '@/features/session/state/useUpdatePrompt';
import { actionResetToDefault } from '@/features/signIn/state/auth';
import { actionSocialLoginClear, actionSocialSignupClear } from '@/features/signIn/state/social';
import { getLocaleInitials, strings } from '@/i18n/locale';
import { trackScreen } from '@/services/analytics';
import { appEventBus } from '@/services/appEventBus';
import { useZendeskApi } from '@/services/helpCentre';
import { logError } from '@/services/logger';
import { readRemoteVariables, whenRemoteVariablesAnswered } from '@/services/remoteVariables';
import { useAppSelector } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { useOnMount } from '@/ui/hooks/timing';
import { getCityList } from '../state/city';

/** Whether the road for users with a SIM from a store is offered: not before anything is known of it. */
const useStoreSimFlag = () => {
  const [isOffered, setIsOffered] = useState<boolean>();

  useOnMount(() => {
    AppStorage.getActivateTazuSimButtonEnabled().then(
      cached => setIsOffered(live => live ?? Boolean(cached)),
      logError,
    );
    let isOpen = true;
    whenRemoteVariablesAnswered(() => {
      if (isOpen) setIsOffered(Boolean(readRemoteVariables().ActivateTazuSimButtonEnabled));
    });
    return () => {
      isOpen = false;
    };
  });

  return isOffered;
};

/** What the first screen prepares while the newcomer looks at it. */
export const useFirstScreenStart = () => {
  const isCityListMissing = useAppSelector(state => !state.cityReducer.cityList);
  const { getCredentials, getAppUpdateInfo } = useZendeskApi();
  const isStoreSimOffered = useStoreSimFlag();
  useUpdatePrompt();
  useHelpCentreSetUp();

  useOnMount(() => {
    const prepare = async () => {
      getCredentials();
      await planSelectionRequestV2();
      if (!(await wasUpdateShown())) await getAppUpdateInfo();
      appEventBus.emit('navigationStateChanged', '1');
      trackScreen(strings('screen_onboarding_menu'));
    };
    dispatchAction(actionResetToDefault());
    // The app may have ended in the middle of an exchange, whose tokens would stay stored.
    dispatchAction(actionSocialSignupClear());
    dispatchAction(actionSocialLoginClear());
    prepare().catch(logError);
    if (isCityListMissing) dispatchAction(getCityList({ lang: getLocaleInitials() }));
  });

  return { isStoreSimOffered };
};
