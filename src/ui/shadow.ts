import type { ViewStyle } from 'react-native';

type Shadow = { opacity: number; blur: number; down?: number };

/** A soft shadow, the same on all platforms. The colour is written with six hexadecimal digits. */
export const shadow = (color: string, { opacity, blur, down = 0 }: Shadow): ViewStyle => {
  const alpha = Math.round(opacity * 255)
    .toString(16)
    .padStart(2, '0');
  return { boxShadow: `0 ${down}px ${blur}px ${color}${alpha}` };
};
