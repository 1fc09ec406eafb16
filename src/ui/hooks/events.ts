import { useIsFocused } from '@react-navigation/native';
import { useEffect, useSyncExternalStore } from 'react';
import { AppState } from 'react-native';
import { type AppEvents, appEventBus } from '@/services/appEventBus';
import { useNewest } from './timing';

/** Hears an event of the app's bus for as long as the view exists. */
export function useAppEvent<Name extends keyof AppEvents>(
  name: Name,
  act: (payload: AppEvents[Name]) => void,
) {
  const newest = useNewest(act);
  useEffect(() => {
    const listener = (payload: AppEvents[Name]) => newest.current(payload);
    appEventBus.on(name, listener);
    return () => appEventBus.removeListener(name, listener);
  }, [name, newest]);
}

/** Acts each time the user comes back to the app. */
export function useReturnToApp(act: () => void) {
  const newest = useNewest(act);
  useEffect(() => {
    const subscription = AppState.addEventListener('change', state => state === 'active' && newest.current());
    return () => subscription.remove();
  }, [newest]);
}

const followAppState = (listener: () => void) => {
  const subscription = AppState.addEventListener('change', listener);
  return () => subscription.remove();
};

export const useIsAppSeen = () =>
  useSyncExternalStore(followAppState, () => AppState.currentState !== 'background');

/** Whether the user can see the screen: no other one covers it, and the app is not in the background. */
export function useIsSeen() {
  const isAppSeen = useIsAppSeen();
  return useIsFocused() && isAppSeen;
}
