import { useEffect, useState } from 'react';
import { fetchDirections } from '@/services/maps/directions';
import { toPoint, type Point } from '@/services/maps/points';

/** The line from one point to another, once both are known. Only the newest answer counts. */
export const useDirections = (from?: Point | null, to?: Point | null) => {
  const [line, setLine] = useState<Point[]>([]);
  const { latitude: fromLatitude, longitude: fromLongitude } = from ?? {};
  const { latitude: toLatitude, longitude: toLongitude } = to ?? {};

  useEffect(() => {
    const start = toPoint({ latitude: fromLatitude, longitude: fromLongitude });
    const end = toPoint({ latitude: toLatitude, longitude: toLongitude });
    if (!start || !end) return setLine([]);
    let isNewest = true;
    fetchDirections(start, end).then(points => isNewest && setLine(points));
    return () => void (isNewest = false);
  }, [fromLatitude, fromLongitude, toLatitude, toLongitude]);

  return line;
};
