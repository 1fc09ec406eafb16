import type { Screens } from '@/services/state/feature';
import { QuickAccessMenu } from './menu/QuickAccessMenu';

export const screens: Screens = {
  QUICK_ACCESS_MENU: () => QuickAccessMenu,
};
