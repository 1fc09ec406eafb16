import { useState } from 'react';
import { useAppNavigation } from '@/services/navigation';
import type { PayingScreen } from '../pageVisit';

/** What the card and wallet chains take. The screen shows its loader on `isBusy && !isPageOpen`. */
export function usePayingScreen(): PayingScreen & { isPageOpen: boolean } {
  const [isPageOpen, setIsPageOpen] = useState(false);
  return { navigation: useAppNavigation(), isPageOpen, setIsPageOpen };
}
