import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { onBackKey } from '@/services/device/backKey';
import { useNewest } from './timing';

/** Takes the back key while the screen is in front and `isOn`. */
export function useBackKey(act: () => void, isOn = true) {
  const newest = useNewest(act);
  const isListening = useIsFocused() && isOn;
  useEffect(() => {
    if (!isListening) return;
    return onBackKey(() => {
      newest.current();
      return true;
    });
  }, [isListening, newest]);
}

/** The back key does nothing. */
export const useNoBackKey = (isOn = true) => useBackKey(() => {}, isOn);
