import { useEffect } from 'react';
import { useNewest } from '../hooks/timing';

/** A browser would scroll with the finger that drags. It only asks listeners that were there before the touch. */
export function useScrollLock(isLocked: boolean) {
  const newest = useNewest(isLocked);
  useEffect(() => {
    const hold = (move: TouchEvent) => newest.current && move.cancelable && move.preventDefault();
    document.addEventListener('touchmove', hold, { passive: false });
    return () => document.removeEventListener('touchmove', hold);
  }, [newest]);
}
