import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { isAppLangKurdish } from '@/i18n/locale';

/** `normalize` takes small texts of a narrow phone down to 5 points. */
const LEAST_SIZE = 9;

export const readableSize = (size: number) => Math.max(size, LEAST_SIZE);

// The Arabic script's "Medium" is also its bold.
const weightOf = (face = '') => {
  if (/Black|Extrabold|Heavy/.test(face)) return '900';
  return /bold|Medium/i.test(face) ? '700' : undefined;
};

/**
 * A text style as it is drawn: large enough to be read, and in Kurdish, for which the packaged faces are not made,
 * in the platform's own face at the weight of the one that the style names.
 */
export function readable(style: StyleProp<TextStyle>): StyleProp<TextStyle> {
  const { fontSize, lineHeight, fontFamily, fontWeight } = StyleSheet.flatten(style) ?? {};
  const isTooSmall = !!fontSize && fontSize < LEAST_SIZE;
  return [
    style,
    isTooSmall && { fontSize: LEAST_SIZE, lineHeight: lineHeight && Math.max(lineHeight, LEAST_SIZE + 2) },
    isAppLangKurdish() && { fontFamily: null as never, fontWeight: fontWeight ?? weightOf(fontFamily) },
  ];
}
