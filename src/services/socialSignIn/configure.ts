import { warmUpAsync } from 'expo-web-browser';
import { isIos } from '../device/platform';
import type { AppState } from '../state/appState';
import { getState, stateFulfils } from '../state/handle';
import type { SocialSignIn } from './types';

const isAuthRestored = ({ authReducer }: AppState) =>
  Boolean((authReducer as { _persist?: { rehydrated: boolean } })._persist?.rehydrated);

/** Android starts the browser for the providers' pages beforehand, for whoever is not signed in. */
export const configureSocialSDKs: SocialSignIn['configureSocialSDKs'] = async () => {
  if (isIos) return;
  await stateFulfils(isAuthRestored);
  if (!getState().authReducer.loginData) warmUpAsync().catch(() => {});
};
