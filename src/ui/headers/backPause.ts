import { useSyncExternalStore } from 'react';

/** Milliseconds: longer than a double tap, and no longer than a screen takes to slide away. */
const PAUSE = 400;

let isPaused = false;
const listeners = new Set<() => void>();

const setPaused = (next: boolean) => {
  isPaused = next;
  listeners.forEach(listener => listener());
};

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

/** All back arrows rest together: the second tap of a double tap meets the arrow of the screen below. */
export const useBackPause = (goBack: () => void) => ({
  disabled: useSyncExternalStore(subscribe, () => isPaused),
  onPress: () => {
    if (isPaused) return;
    setPaused(true);
    setTimeout(() => setPaused(false), PAUSE);
    goBack();
  },
});
