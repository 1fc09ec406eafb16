import type { StyleProp, ViewStyle } from 'react-native';
import { Pressable, type PressableProps } from 'react-native-gesture-handler';
import type { AppTouchableProps } from './types';

export function AppTouchable({ activeOpacity = 0.2, style, ...rest }: AppTouchableProps) {
  return (
    <Pressable
      accessibilityRole="button"
      {...(rest as PressableProps)}
      // This pressable knows no aria- properties.
      accessibilityState={{
        checked: rest['aria-checked'],
        disabled: rest.disabled ?? undefined,
        expanded: rest['aria-expanded'],
        selected: rest['aria-selected'],
      }}
      style={({ pressed }) => [style as StyleProp<ViewStyle>, pressed && { opacity: activeOpacity }]}
    />
  );
}
