import { useEffect, useRef } from 'react';

type Callbacks = {
  onIndexChange?: (index: number) => void;
  onTurning?: (isTurning: boolean) => void;
  onScrollBeginDrag?: () => void;
  onScrollEndDrag?: () => void;
};

const REST = 600;

/** Tells the screen that the list is being turned, where it came to rest, and when a touch begins and ends. */
export function useScrollReports(currentIndex: number, callbacks: Callbacks) {
  const latest = useRef(callbacks);
  useEffect(() => {
    latest.current = callbacks;
  });

  const isDragging = useRef(false);
  const restTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const touchTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const seen = useRef(currentIndex);
  /** Where the screen leads the list: what it passes on the way there, slowly on a busy page, is no choice. */
  const goal = useRef<number>(undefined);
  const reported = useRef<number>(undefined);
  useEffect(
    () => () => {
      clearTimeout(restTimer.current);
      clearTimeout(touchTimer.current);
      latest.current.onTurning?.(false);
    },
    [],
  );

  useEffect(() => {
    const isOwnReport = reported.current === currentIndex;
    reported.current = undefined;
    // The finger may have gone on meanwhile.
    if (isOwnReport) return;
    // The screen has moved on, by an arrow for one: a report that is still to come would take that back.
    clearTimeout(restTimer.current);
    goal.current = seen.current === currentIndex ? undefined : currentIndex;
    latest.current.onTurning?.(false);
  }, [currentIndex]);

  // The same functions for the whole life of the list, so that its items are not drawn again.
  const reports = useRef({
    indexSeen: (index: number) => {
      // Of a finger that rests in the middle of a turn and then goes on, Android tells nothing else.
      const isTurned = goal.current === undefined && index !== seen.current;
      seen.current = index;
      if (index !== (goal.current ?? index)) return;
      goal.current = undefined;
      if (isTurned) latest.current.onTurning?.(true);
      clearTimeout(restTimer.current);
      restTimer.current = setTimeout(() => {
        reported.current = index;
        latest.current.onTurning?.(false);
        latest.current.onIndexChange?.(index);
      }, REST);
    },
    takenInHand: () => {
      goal.current = undefined;
      latest.current.onTurning?.(true);
      reports.current.indexSeen(seen.current);
    },
    dragBegan: () => {
      reports.current.takenInHand();
      if (!latest.current.onScrollBeginDrag) return;
      isDragging.current = true;
      latest.current.onScrollBeginDrag();
    },
    dragEnded: () => {
      if (!latest.current.onScrollEndDrag) return;
      latest.current.onScrollEndDrag();
      isDragging.current = false;
    },
    fingerDown: () => {
      // It stops a list that moves by itself.
      if (goal.current !== undefined) reports.current.takenInHand();
      latest.current.onScrollBeginDrag?.();
    },
    fingerUp: () => {
      clearTimeout(touchTimer.current);
      touchTimer.current = setTimeout(() => {
        if (!isDragging.current) latest.current.onScrollEndDrag?.();
      }, REST);
    },
  });
  return reports.current;
}
