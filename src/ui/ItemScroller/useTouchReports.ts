import { useEffect, useRef } from 'react';
import { useNewest } from '../hooks/timing';

type Callbacks = { onScrollBeginDrag?: () => void; onScrollEndDrag?: () => void };

const TAP_LASTS = 600;

/** Tells the screen when a touch begins and ends. */
export function useTouchReports(callbacks: Callbacks) {
  const newest = useNewest(callbacks);
  const isDragging = useRef(false);
  const tapTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(tapTimer.current), []);

  // The same functions for the whole life of the list, so that its items are not drawn again.
  const reports = useRef({
    dragBegan: () => {
      isDragging.current = true;
      newest.current.onScrollBeginDrag?.();
    },
    dragEnded: () => {
      newest.current.onScrollEndDrag?.();
      isDragging.current = false;
    },
    fingerDown: () => newest.current.onScrollBeginDrag?.(),
    fingerUp: () => {
      clearTimeout(tapTimer.current);
      tapTimer.current = setTimeout(() => {
        if (!isDragging.current) newest.current.onScrollEndDrag?.();
      }, TAP_LASTS);
    },
  });
  return reports.current;
}
