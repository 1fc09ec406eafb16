import { useLater } from '@/ui/hooks/timing';

const MOMENT = 1000;

/** For calls that nobody waits for: a browser lets six at a time to a server, and the balance goes first. */
export const useUnhurried = () => {
  const later = useLater();
  return (ask: () => void) => later(ask, MOMENT);
};
