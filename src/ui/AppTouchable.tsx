import { TouchableOpacity, type TouchableOpacityProps } from 'react-native';

/**
 * States are told as `aria-checked`, `aria-expanded` and so on, the only way that browsers know too.
 * What is no button says so as `accessibilityRole`: the toolkit keeps a `role` from phones.
 */
type Props = Omit<TouchableOpacityProps, 'accessibilityState' | 'role'>;

/** The pressable under buttons, headers and rows: it dims while a finger is on it. */
export function AppTouchable(props: Props) {
  return <TouchableOpacity accessibilityRole="button" {...props} />;
}
