import { Pressable, type PressableProps } from 'react-native-gesture-handler';
import type { AppTouchableProps } from './types';

export function AppTouchable({ activeOpacity = 0.2, style, ...rest }: AppTouchableProps) {
  return (
    <Pressable
      accessibilityRole="button"
      {...(rest as PressableProps)}
      style={({ pressed }) => [style, pressed && { opacity: activeOpacity }]}
    />
  );
}
