import * as NativeSplash from 'expo-splash-screen';
import { useSyncExternalStore } from 'react';

// The platform shows its splash screen only at a cold start, so the app covers itself with the same picture.
let isVisible = true;
const listeners = new Set<() => void>();

const set = (visible: boolean) => {
  isVisible = visible;
  listeners.forEach(listener => listener());
};

export const keepSplashScreen = () => {
  NativeSplash.preventAutoHideAsync().catch(() => {});
};

export const showSplashScreen = () => set(true);

export const hideSplashScreen = () => {
  set(false);
  // The platform's own goes once the screens are drawn.
  setTimeout(() => NativeSplash.hideAsync().catch(() => {}), 0);
};

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
};

/** For the root view, which draws the cover. */
export const useIsSplashScreenVisible = () => useSyncExternalStore(subscribe, () => isVisible);
