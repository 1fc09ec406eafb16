import type { Screens } from '@/services/state/feature';

export const screens: Screens = {};
