import { getState } from '@/services/state/handle';
import { NAVIGATION_LOGGED_IN_STATE } from '@/services/state/shell';
import { AppStorage } from '@/services/storage/AppStorage';
import { fetchLaterScreens } from './index';

/** A subscriber, and whoever has a journey to resume, starts on a later screen: it comes under the splash cover. */
export const fetchLaterScreensIfDue = async () => {
  const isSignedIn = getState().navigationReducer.navigationState === NAVIGATION_LOGGED_IN_STATE;
  if (isSignedIn || (await AppStorage.getUserId())) fetchLaterScreens();
};
