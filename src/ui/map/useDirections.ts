import { useEffect, useMemo, useRef, useState } from 'react';
import { fetchDirections, followWay } from '@/services/maps/directions';
import type { Point } from '@/services/maps/points';

const NO_WAY: Point[] = [];
/** By then the last question is answered or given up. */
const PAUSE = 10_000;

/**
 * The line from a courier to a place that stays, once both are known. He tells of himself every few seconds, and a way
 * costs money and data: another one is asked for only when he has left the last.
 */
export const useDirections = (from?: Point | null, to?: Point | null) => {
  const [way, setWay] = useState(NO_WAY);
  const askedAt = useRef(0);
  const { rest, isLost } = useMemo(
    () => (from ? followWay(way, from) : { rest: NO_WAY, isLost: false }),
    [way, from],
  );

  useEffect(() => {
    // A clock that was set back must not keep the line away.
    if (!from || !to || !isLost || Math.abs(Date.now() - askedAt.current) < PAUSE) return;
    askedAt.current = Date.now();
    fetchDirections(from, to).then(setWay);
  }, [from, to, isLost]);

  return rest;
};
