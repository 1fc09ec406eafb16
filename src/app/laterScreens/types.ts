import type { Screens } from '@/services/state/feature';

export type LaterScreens = {
  fetchLaterScreens: () => void;
  /** Every screen but the first, once they are there. They are fetched when the caller has been drawn. */
  useLaterScreens: () => Screens | undefined;
};
