import { useEffect, useRef } from 'react';

type Callbacks = {
  onIndexChange?: (index: number) => void;
  onScrollBeginDrag?: () => void;
  onScrollEndDrag?: () => void;
};

const REST = 600;

/** Tells the screen where the list came to rest, and when a touch begins and ends. */
export function useScrollReports(currentIndex: number, callbacks: Callbacks) {
  const latest = useRef(callbacks);
  useEffect(() => {
    latest.current = callbacks;
  });

  const isDragging = useRef(false);
  const restTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const touchTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(
    () => () => {
      clearTimeout(restTimer.current);
      clearTimeout(touchTimer.current);
    },
    [],
  );

  // The screen has moved on, by an arrow for one: a report that is still to come would take that back.
  useEffect(() => clearTimeout(restTimer.current), [currentIndex]);

  // The same functions for the whole life of the list, so that its items are not drawn again.
  const reports = useRef({
    indexSeen: (index: number) => {
      clearTimeout(restTimer.current);
      restTimer.current = setTimeout(() => latest.current.onIndexChange?.(index), REST);
    },
    dragBegan: () => {
      if (!latest.current.onScrollBeginDrag) return;
      isDragging.current = true;
      latest.current.onScrollBeginDrag();
    },
    dragEnded: () => {
      if (!latest.current.onScrollEndDrag) return;
      latest.current.onScrollEndDrag();
      isDragging.current = false;
    },
    fingerDown: () => latest.current.onScrollBeginDrag?.(),
    fingerUp: () => {
      clearTimeout(touchTimer.current);
      touchTimer.current = setTimeout(() => {
        if (!isDragging.current) latest.current.onScrollEndDrag?.();
      }, REST);
    },
  });
  return reports.current;
}
