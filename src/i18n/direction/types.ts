export type Direction = {
  /** Whether this run of the app is laid out right to left. It never changes within a run. */
  isRTL: () => boolean;
  /** Asks for the layout direction of the next run. */
  forceRTL: (isRightToLeft: boolean) => void;
};
