import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { AppState } from 'react-native';
import { useIsConnected } from '@/services/device/network';

/** Acts when the user comes back to the app and this screen is in front. */
export const useReturnToForeground = (navigation: NavigationProp<ParamListBase>, act: () => void) => {
  const latest = useRef(act);
  useEffect(() => {
    latest.current = act;
  });

  useEffect(() => {
    const subscription = AppState.addEventListener('change', state => {
      if (state === 'active' && navigation.isFocused()) latest.current();
    });
    return () => subscription.remove();
  }, [navigation]);
};

/** Acts when the connection is back: what was asked for meanwhile has been held back. */
export const useReturnOfConnection = (act: () => void) => {
  const isOnline = useIsConnected();
  const wasOnline = useRef(isOnline);
  useEffect(() => {
    if (isOnline && !wasOnline.current) act();
    wasOnline.current = isOnline;
  }, [isOnline]);
};
