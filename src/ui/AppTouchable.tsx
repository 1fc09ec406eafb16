import { TouchableOpacity, type TouchableOpacityProps } from 'react-native';

/** States are told as `aria-checked`, `aria-expanded` and so on, the only way that browsers know too. */
type Props = Omit<TouchableOpacityProps, 'accessibilityState'>;

/** The pressable under buttons, headers and rows: it dims while a finger is on it. */
export function AppTouchable(props: Props) {
  return <TouchableOpacity accessibilityRole="button" {...props} />;
}
