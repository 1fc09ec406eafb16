import { useRef } from 'react';

const PAUSE = 2000;

/** More than the pause must have passed. A clock that was set back must not lock the button. */
export const isPressAccepted = (now: number, lastAccepted: number) =>
  now - lastAccepted > PAUSE || now < lastAccepted;

/** Lets a press through only when the last accepted one is long enough ago, so that nothing is sent twice. */
export const usePressGuard = (onPress?: () => void) => {
  const lastAccepted = useRef(0);
  return () => {
    const now = Date.now();
    if (!isPressAccepted(now, lastAccepted.current)) return;
    lastAccepted.current = now;
    onPress?.();
  };
};
