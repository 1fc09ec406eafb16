import { useIsFocused } from '@react-navigation/native';
import { useRef } from 'react';
import { actionClearSimSwapLable } from '@/features/lineServices/state/simSwap';
import { getKYCDetailRequest } from '@/features/portIn/state/kyc';
import { getProfileData } from '@/features/profile/state/profileApi';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { useIsConnected } from '@/services/device/network';
import { refreshInbox } from '@/services/inbox';
import { logError } from '@/services/logger';
import { useAppSelector } from '@/services/state/appState';
import { dispatchAction, getState } from '@/services/state/handle';
import { useReturnToApp } from '@/ui/hooks/events';
import { useOnChange } from '@/ui/hooks/timing';
import { loadContactsIfAllowed } from './useHomeStart';

const isAnythingMissing = () => {
  const { profileReducer, productCatalogReducer, usageReducer } = getState();
  return !profileReducer.profile || !productCatalogReducer.catalogItemsData || !usageReducer.usageData;
};

/** Says whether there is a profile, be it the one from before. */
const readProfileAndChecks = async () => {
  await getProfileData();
  const userId = getState().profileReducer.profile?.user;
  if (userId) dispatchAction(getKYCDetailRequest({ userId }));
  return Boolean(userId);
};

const refreshHome = async () => {
  if (!(await readProfileAndChecks())) return;
  loadContactsIfAllowed();
  await refreshInbox().catch(logError);
};

/** Reads the profile again, and with it everything else: when the user, the network or a changed SIM card comes back. */
export const useHomeRefresh = () => {
  const userAvatarImage = useAppSelector(state => state.profileReducer.userAvatarImage);
  const disableApp = useAppSelector(state => state.subscriptionReducer.disableApp);
  const wasAvatarOpened = useRef(false);

  useReturnToApp(getProfileData);

  useOnChange(useIsConnected(), isOnline => {
    if (isOnline && isAnythingMissing()) getProfileData();
  });

  useOnChange(useIsFocused(), async () => {
    const hasSimSwapNews = getState().simSwapEnableLableReducer.enableSimSwapLable;
    if (hasSimSwapNews && (await readProfileAndChecks())) dispatchAction(actionClearSimSwapLable());
  });

  // A closed line locks the controls. When it opens again, the profile tells whether they stay locked all the same.
  useOnChange(disableApp, () => {
    if (!disableApp && getState().authReducer.loginData) getProfileData();
  });

  useOnChange(userAvatarImage, () => {
    if (!userAvatarImage) return;
    if (wasAvatarOpened.current) trackEvent(strings('event_avatar_change'));
    wasAvatarOpened.current = false;
    refreshHome();
  });

  return { refreshHome, rememberAvatarOpened: () => void (wasAvatarOpened.current = true) };
};
