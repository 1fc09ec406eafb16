import type { TouchableOpacityProps } from 'react-native';

/** States are told as `aria-checked`, `aria-expanded` and so on, the only way that browsers know too. */
export type AppTouchableProps = Omit<TouchableOpacityProps, 'accessibilityState'>;
