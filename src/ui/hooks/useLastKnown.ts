import { useState } from 'react';

/** For what a slice empties while it is read anew: the screen keeps showing the last value. */
export const useLastKnown = <Value>(value: Value | null) => {
  const [last, setLast] = useState(value);
  if (value && value !== last) setLast(value);
  return value ?? last ?? undefined;
};
