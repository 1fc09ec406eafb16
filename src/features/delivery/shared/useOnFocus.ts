import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { useNewest } from '@/ui/hooks/timing';

/** Runs each time the screen comes to the front, the first time too. */
export function useOnFocus(step: () => unknown) {
  const newest = useNewest(step);
  useFocusEffect(useCallback(() => void newest.current(), [newest]));
}
