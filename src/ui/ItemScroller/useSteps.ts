import { useLayoutEffect, useState } from 'react';

/** A busy phone tells of several taps at once, before the first is drawn: each one waits for that, so that all count. */
export function useSteps(step: (isUp: boolean) => void) {
  const [waiting, setWaiting] = useState<readonly boolean[]>([]);
  useLayoutEffect(() => {
    if (!waiting.length) return;
    step(waiting[0]);
    setWaiting(now => now.slice(1));
    // eslint-disable-next-line react-hooks/exhaustive-deps -- Once for each tap.
  }, [waiting]);
  return (isUp: boolean) => setWaiting(now => [...now, isUp]);
}
