import { useEffect, useRef, useState } from 'react';
import { logError } from '@/services/logger';
import { AppStorage } from '@/services/storage/AppStorage';
import { useNewest } from '@/ui/hooks/timing';
import type { SnapListHandle } from '@/ui/ItemScroller/SnapList';

const REST = 600;
const HINT_AFTER = 2000;
const HINT_STEP = 1500;

type Wheel = {
  count: number;
  /** None while the host has not chosen. */
  currentIndex?: number;
  onIndexChange?: (index: number) => void;
  /** True while the wheel has been turned away from the host's index, which is told of it only at rest. */
  onTurning?: (isTurning: boolean) => void;
  hasHint: boolean;
};

/** Once on each device the wheel turns by itself, to show that it can be turned. */
const useHint = ({ count, currentIndex = 0, hasHint }: Wheel, show: (index: number) => void) => {
  const [isDue, setIsDue] = useState(false);
  const isPlaying = useRef(false);
  const timers = useRef<ReturnType<typeof setTimeout>[]>([]);

  const end = () => {
    timers.current.forEach(clearTimeout);
    if (!isPlaying.current) return;
    isPlaying.current = false;
    setIsDue(false);
    AppStorage.setPlanScrollerAnimationDone(true);
  };

  useEffect(() => {
    if (hasHint) AppStorage.isPlanScrollerAnimationDone().then(isDone => setIsDue(!isDone), logError);
  }, [hasHint]);

  useEffect(() => {
    if (!isDue || currentIndex < 1 || currentIndex >= count) return;
    const stops = [currentIndex - 1, currentIndex + 1, currentIndex].filter(index => index < count);
    timers.current = stops.map((index, step) =>
      setTimeout(
        () => {
          isPlaying.current = true;
          show(index);
          if (index === currentIndex) end();
        },
        HINT_AFTER + step * HINT_STEP,
      ),
    );
    return end;
    // eslint-disable-next-line react-hooks/exhaustive-deps -- It begins anew only for another position.
  }, [isDue, currentIndex, count]);

  return { isPlaying, end };
};

/** Keeps a wheel on its host's index, and tells the host where the user has turned it to. */
export function useWheel(wheel: Wheel) {
  const { count, currentIndex } = wheel;
  const newest = useNewest(wheel);
  const list = useRef<SnapListHandle>(null);
  const [shown, setShown] = useState(currentIndex ?? 0);
  const restTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** Where the wheel is going by itself: what it passes on the way is no turn of the user's. */
  const goal = useRef<number>(undefined);
  const isPlaced = useRef(false);

  const stopTurn = () => {
    clearTimeout(restTimer.current);
    newest.current.onTurning?.(false);
  };
  const show = (index: number) => {
    stopTurn();
    goal.current = index;
    list.current?.snapToItem(index, isPlaced.current);
    isPlaced.current = true;
  };
  const hint = useHint(wheel, show);

  useEffect(() => {
    if (currentIndex === undefined || !count) return;
    if (currentIndex >= 0 && currentIndex < count) show(currentIndex);
    else newest.current.onIndexChange?.(0);
    return stopTurn;
    // eslint-disable-next-line react-hooks/exhaustive-deps -- Only the host's position moves it.
  }, [currentIndex, count]);

  const turnTo = (index: number) => {
    clearTimeout(restTimer.current);
    newest.current.onTurning?.(index !== newest.current.currentIndex);
    restTimer.current = setTimeout(() => {
      stopTurn();
      newest.current.onIndexChange?.(index);
    }, REST);
  };

  return {
    list,
    shown,
    onIndex: (seen: number) => {
      const index = Math.min(Math.max(0, seen), count - 1);
      setShown(index);
      if (goal.current === undefined) turnTo(index);
      else if (goal.current === index && !hint.isPlaying.current) goal.current = undefined;
    },
    /** The user's hand is on the wheel: from now on what it shows counts. */
    takeOver: () => {
      if (hint.isPlaying.current) turnTo(shown);
      goal.current = undefined;
      hint.end();
    },
  };
}
