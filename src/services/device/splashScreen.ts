import * as NativeSplash from 'expo-splash-screen';
import { useSyncExternalStore } from 'react';
import { observable } from '../state/observable';

// The platform shows its splash screen only at a cold start, so the app covers itself with the same picture.
const isVisible = observable(true);

export const keepSplashScreen = () => {
  NativeSplash.preventAutoHideAsync().catch(() => {});
};

export const showSplashScreen = () => isVisible.set(true);

export const hideSplashScreen = () => {
  isVisible.set(false);
  // The platform's own goes once the screens are drawn.
  setTimeout(() => NativeSplash.hideAsync().catch(() => {}), 0);
};

/** For the root view, which draws the cover. */
export const useIsSplashScreenVisible = () => useSyncExternalStore(isVisible.subscribe, isVisible.get);
