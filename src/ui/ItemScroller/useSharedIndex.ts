import { type RefObject, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useNewest } from '../hooks/timing';
import type { SnapListHandle } from './SnapList';

const REST = 600;

type Host = {
  /** Outside the list nothing is chosen, and the list stands at its nearer end. */
  currentIndex: number;
  count: number;
  /** Whether the list is seen to move there. The first index it takes at once. */
  isAnimated?: boolean;
  /** Where the list has rested for 600 ms. */
  onIndexChange?: (index: number) => void;
  /** From the first move of the user's hand until the list has rested. */
  onTurning?: (isTurning: boolean) => void;
};

const follow = (list: RefObject<SnapListHandle | null>, host: RefObject<Host>) => {
  let shown = 0;
  /** Who has moved the list since it last rested. */
  let mover: 'user' | 'host' | undefined;
  /** Where the host leads it. */
  let goal: number | undefined;
  let timer: ReturnType<typeof setTimeout>;
  let hadItems = false;

  const within = (index: number) => Math.max(0, Math.min(index, host.current.count - 1));
  const hostsPlace = () => within(host.current.currentIndex);

  const movedBy = (who: typeof mover) => {
    if ((who === 'user') !== (mover === 'user')) host.current.onTurning?.(who === 'user');
    mover = who;
    clearTimeout(timer);
    timer = setTimeout(rested, REST);
  };
  const lead = (isAnimated: boolean) => {
    movedBy('host');
    goal = hostsPlace();
    list.current?.snapToItem(goal, isAnimated);
  };
  /** Taken as done, and no news for the host: a list that is hidden, or there already, tells nothing. */
  const put = () => {
    lead(false);
    shown = hostsPlace();
    clearTimeout(timer);
    timer = setTimeout(() => movedBy(undefined), REST);
  };
  const rested = () => {
    const by = mover;
    if (by !== 'user' && shown !== hostsPlace()) return put();
    if (!by) return;
    movedBy(undefined);
    if (by === 'user' || shown === host.current.currentIndex) host.current.onIndexChange?.(shown);
  };

  const takenInHand = () => movedBy('user');
  return {
    onIndex: (told: number) => {
      // Safari lets a list be pulled beyond its ends.
      const index = within(told);
      // Of a finger that rests in the middle of a turn and then goes on, Android tells nothing else.
      if (mover || index !== shown) movedBy(mover ?? 'user');
      shown = index;
    },
    onDragBegin: takenInHand,
    onDragEnd: takenInHand,
    /** Items that were not laid out could not be reached, and a browser may forget the place of a hidden list. */
    onLaidOut: () => mover !== 'user' && put(),
    /** For the view around the list. */
    hand: {
      onWheel: takenInHand,
      onTouchMove: takenInHand,
      // A finger also stops a list that is on its way.
      onTouchStart: () => mover === 'host' && shown !== goal && takenInHand(),
    },
    /** The user goes on by other means, as the arrows, and from where the list is now. */
    letGo: () => {
      if (mover === 'user') host.current.onIndexChange?.(shown);
      movedBy('host');
      goal = undefined;
    },
    /** After each drawing. What the user has in hand stays, and the host will hear of it. */
    drawn: () => {
      const { count, isAnimated = true } = host.current;
      shown = within(shown);
      if (count && mover !== 'user' && hostsPlace() !== (mover ? goal : shown)) lead(hadItems && isAnimated);
      hadItems = count > 0;
    },
    end: () => {
      clearTimeout(timer);
      host.current.onTurning?.(false);
    },
  };
};

/**
 * Keeps a list and its host on one index. Whoever moved the list last wins: once it has rested, the host hears where
 * the user has turned it to, or it is led to the host's index again.
 */
export function useSharedIndex(host: Host) {
  const newest = useNewest(host);
  const ref = useRef<SnapListHandle>(null);
  const [{ drawn, end, hand, letGo, ...list }] = useState(() => follow(ref, newest));
  useLayoutEffect(drawn);
  useEffect(() => end, [end]);
  return { list: { ref, ...list }, hand, letGo };
}
