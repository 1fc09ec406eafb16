import { useLayoutEffect, useReducer, useRef } from 'react';
import { useNewest } from './hooks/timing';

const PAUSE = 2000;

/** More than the pause must have passed. A clock that was set back must not lock the button. */
export const isPressAccepted = (now: number, lastAccepted: number) =>
  now - lastAccepted > PAUSE || now < lastAccepted;

/**
 * Lets a press through only when the last accepted one is long enough ago, so that nothing is sent twice.
 *
 * A busy phone tells of a press together with the tap or the key before it. What that has changed is drawn first, so that
 * nobody buys or sends what stood there before, or from a page that he has closed.
 */
export const usePressGuard = (onPress?: () => void) => {
  const newest = useNewest(onPress);
  const lastAccepted = useRef(0);
  const [, draw] = useReducer((presses: number) => presses + 1, 0);
  useLayoutEffect(() => () => void (newest.current = undefined), [newest]);

  const press = () => {
    const now = Date.now();
    if (!newest.current || !isPressAccepted(now, lastAccepted.current)) return;
    lastAccepted.current = now;
    newest.current();
  };
  return () => {
    // React may take its time with a key or a turn, but draws at once what a press changes, and all else with it.
    draw();
    queueMicrotask(press);
  };
};
