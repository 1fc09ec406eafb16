import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import type { DialogKind } from '../layers';

export type LevelProps = {
  /** Nothing lies over it, and it is not on its way out. */
  isReachable: boolean;
  /** Missing for the screens, which are the lowest level. */
  dialog?: { kind: DialogKind; name?: string; testID?: string };
  /** An iPhone's screen reader has a gesture for it, in place of a key. */
  onBack?: () => void;
  children: ReactNode;
};

export const levelStyles = StyleSheet.create({ screens: { flex: 1 }, dialog: StyleSheet.absoluteFill });
