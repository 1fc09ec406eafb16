import { useState } from 'react';

/** Whether any of a screen's pickers is being turned: a button must not take another choice than they show. */
export function useTurning() {
  const [turned, setTurned] = useState<readonly string[]>([]);
  const onTurning = (picker: string) => (isTurning: boolean) =>
    setTurned(now => {
      if (now.includes(picker) === isTurning) return now;
      return isTurning ? [...now, picker] : now.filter(other => other !== picker);
    });
  return { isTurning: turned.length > 0, onTurning };
}
