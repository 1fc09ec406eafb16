import { useRef } from 'react';
import { useNewest, useOnMount } from '@/ui/hooks/timing';

/** The one timer of a poll whose answers decide on the pause. It ends with its screen. */
export function useNextRound(ask: () => unknown) {
  const newest = useNewest(ask);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const stop = () => clearTimeout(timer.current);
  useOnMount(() => stop);
  return {
    stop,
    after: (pause: number) => {
      stop();
      timer.current = setTimeout(() => newest.current(), pause);
    },
  };
}
