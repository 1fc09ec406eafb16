import { type RefObject, useEffect, useRef, useState } from 'react';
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
  let timer: ReturnType<typeof setTimeout>;
  let isPlaced = false;

  const goal = () => Math.max(0, Math.min(host.current.currentIndex, host.current.count - 1));
  const isOnItsWay = () => mover === 'host' && shown !== goal();

  const movedBy = (who: typeof mover) => {
    if ((who === 'user') !== (mover === 'user')) host.current.onTurning?.(who === 'user');
    mover = who;
    clearTimeout(timer);
    timer = setTimeout(rested, REST);
  };
  const lead = (isAnimated: boolean) => {
    movedBy('host');
    list.current?.snapToItem(goal(), isAnimated);
  };
  const rested = () => {
    const by = mover;
    if (by !== 'user' && shown !== goal()) return lead(false);
    if (!by) return;
    // The host has until the next rest to take the place over.
    movedBy(undefined);
    if (by === 'user' || shown === host.current.currentIndex) host.current.onIndexChange?.(shown);
  };

  const takenInHand = () => movedBy('user');
  return {
    onIndex: (index: number) => {
      // Android does not tell of each touch, but nobody else moves a list that is not on its way.
      const isTurned = index !== shown && !isOnItsWay();
      shown = index;
      if (isTurned || mover) movedBy(isTurned ? 'user' : mover);
    },
    onDragBegin: takenInHand,
    onDragEnd: takenInHand,
    /** For the view around the list. */
    hand: {
      onWheel: takenInHand,
      onTouchMove: takenInHand,
      // A finger also stops a list that is on its way.
      onTouchStart: () => isOnItsWay() && takenInHand(),
    },
    /** The user goes on by other means, as the arrows: a turn that was not told yet does not count. */
    letGo: () => movedBy('host'),
    /** The host has another index, or other items. In the user's hand the list stays, and the host will hear of it. */
    hostMoved: () => {
      const { count, isAnimated = true } = host.current;
      if (!count) shown = 0;
      else if (mover === 'host' || (!mover && shown !== goal())) lead(isPlaced && isAnimated);
      isPlaced = count > 0;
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
  const [{ hostMoved, end, hand, letGo, ...list }] = useState(() => follow(ref, newest));
  useEffect(hostMoved, [hostMoved, host.currentIndex, host.count]);
  useEffect(() => end, [end]);
  return { list: { ref, ...list }, hand, letGo };
}
