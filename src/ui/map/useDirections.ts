import { useEffect, useMemo, useRef, useState } from 'react';
import { fetchDirections, restOfWay } from '@/services/maps/directions';
import { toPoint, type Point } from '@/services/maps/points';

const NO_LINE: Point[] = [];

/** Gives the same object for as long as it is the same point. */
const useKept = (point?: Point | null) => {
  const { latitude, longitude } = point ?? {};
  return useMemo(() => toPoint({ latitude, longitude }), [latitude, longitude]);
};

/**
 * The line from one point to another, once both are known. A courier tells of himself every few seconds, and a line
 * costs the user data: a new one is asked for only when he has left the last one.
 */
export const useDirections = (from?: Point | null, to?: Point | null) => {
  const [way, setWay] = useState<{ to: Point; points: Point[] }>();
  const isAsking = useRef(false);
  const [start, end] = [useKept(from), useKept(to)];
  const rest = useMemo(
    () => (start && way && way.to === end ? restOfWay(way.points, start) : undefined),
    [way, start, end],
  );
  const isLost = !rest;

  useEffect(() => {
    if (!start || !end || !isLost || isAsking.current) return;
    isAsking.current = true;
    fetchDirections(start, end).then(points => {
      isAsking.current = false;
      setWay({ to: end, points });
    });
  }, [start, end, isLost]);

  // The last one stays until the new one has come.
  return rest ?? way?.points ?? NO_LINE;
};
