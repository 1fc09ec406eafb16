import { useSyncExternalStore } from 'react';
import { observable } from '@/services/state/observable';

/** Milliseconds: longer than a double tap, and no longer than a screen takes to slide away. */
const PAUSE = 400;

const isPaused = observable(false);

/** All back arrows rest together: the second tap of a double tap meets the arrow of the screen below. */
export const useBackPause = (goBack: () => void) => ({
  disabled: useSyncExternalStore(isPaused.subscribe, isPaused.get),
  onPress: () => {
    if (isPaused.get()) return;
    isPaused.set(true);
    setTimeout(() => isPaused.set(false), PAUSE);
    goBack();
  },
});
