import { TouchableOpacity } from 'react-native';
import type { AppTouchableProps } from './types';

/** The pressable under buttons, headers and rows: it dims while a finger is on it. */
export function AppTouchable(props: AppTouchableProps) {
  return <TouchableOpacity accessibilityRole="button" {...props} />;
}
