import { use } from 'react';
import { Platform, ScrollView, TouchableOpacity, type TouchableOpacityProps } from 'react-native';
import { isRTL } from '@/i18n/direction';

/**
 * States are told as `aria-checked`, `aria-expanded` and so on, the only way that browsers know too.
 * What is no button says so as `accessibilityRole`: the toolkit keeps a `role` from phones.
 */
type Props = Omit<TouchableOpacityProps, 'accessibilityState' | 'role'>;

const anywhereAside = { left: Infinity, right: Infinity };

/**
 * How far a finger may slide off: the `pressRetentionOffset` of a pressable that may stand in a row.
 *
 * In a row that scrolls from right to left, the toolkit takes an iPhone's button to be at another place, and a finger that
 * moves at all to have left it. Those that sense pressure tell of a move at every touch. Who scrolls still presses nothing.
 */
export const usePressRoom = () =>
  Platform.OS === 'ios' && isRTL() && use(ScrollView.Context)?.horizontal ? anywhereAside : undefined;

/** The pressable under buttons, headers and rows: it dims while a finger is on it. */
export function AppTouchable(props: Props) {
  return <TouchableOpacity accessibilityRole="button" pressRetentionOffset={usePressRoom()} {...props} />;
}
