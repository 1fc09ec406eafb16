import { useIsFocused } from '@react-navigation/native';
import { useLater, useNewest } from '@/ui/hooks/timing';

const DELAY = 600;

/** A confirm press takes effect a moment later, with what is chosen by then, unless the user has left the screen. */
export function useConfirmGate(confirm: () => void) {
  const later = useLater();
  const newest = useNewest(useIsFocused() ? confirm : undefined);
  return () => later(() => newest.current?.(), DELAY);
}
