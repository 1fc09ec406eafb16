import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type DragDownProps = {
  children: ReactNode;
  style: StyleProp<ViewStyle>;
  isEnabled: boolean;
  /** Points from the top within which a drag must begin. Without it, anywhere. */
  reach?: number;
  /** Points below the place where the drag began. */
  onMove: (distance: number) => void;
  /** The speed is in points a second. */
  onEnd: (distance: number, speed: number) => void;
};

/** A touch that scrolls the content must win over the drag, so the drag begins later than a scroll. */
export const DRAG_BEGINS = 15;
