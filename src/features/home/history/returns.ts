import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { AppState } from 'react-native';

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
