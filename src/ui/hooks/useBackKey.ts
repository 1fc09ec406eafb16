import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { onBackKey } from '@/services/device/backKey';
import { useAppNavigation } from '@/services/navigation';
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

/** Asks before the header's arrow, the back key or the swipe of iOS closes the screen: with true it stays. */
export function useWayBack(isTaken: () => boolean) {
  const navigation = useAppNavigation();
  const newest = useNewest(isTaken);
  useEffect(
    () =>
      navigation.addListener('beforeRemove', event => {
        const isBack = ['GO_BACK', 'POP'].includes(event.data.action.type);
        if (isBack && newest.current()) event.preventDefault();
      }),
    [navigation, newest],
  );
}
