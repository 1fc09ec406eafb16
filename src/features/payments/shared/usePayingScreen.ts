import { useRef, useState } from 'react';
import { useAppNavigation } from '@/services/navigation';
import { useOnMount } from '@/ui/hooks/timing';
import type { PayingScreen } from '../state/pageVisit';

/** What the card and wallet chains take. The screen shows its loader on `isBusy && !isPageOpen`. */
export function usePayingScreen(): PayingScreen & { isPageOpen: boolean } {
  const [isPageOpen, setIsPageOpen] = useState(false);
  const onGone = useRef(() => {});
  useOnMount(() => () => onGone.current());
  const whenGone = () => new Promise<void>(resolve => (onGone.current = resolve));
  return { navigation: useAppNavigation(), isPageOpen, setIsPageOpen, whenGone };
}
