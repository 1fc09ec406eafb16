import { Platform, type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { isAppLangKurdish, isRTL } from '@/i18n/locale';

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

/** How high a line is by itself, in shares of its letters' size: in the packaged Arabic face, and in an iPhone's own. */
const ARABIC_LINE = 1.57;
const KURDISH_LINE = 1.2;

/**
 * The style of a text whose letters are whole. Where a line is lower than its face, an iPhone takes all that is missing
 * from above the letters, and cuts them. Browsers and Android centre them: so does room above that the margins take
 * back, without moving what stands around.
 */
export function withHeads(style: StyleProp<TextStyle>): StyleProp<TextStyle> {
  if (Platform.OS !== 'ios' || !isRTL()) return style;
  const {
    fontSize = 0,
    lineHeight = Infinity,
    padding = 0,
    paddingVertical = padding,
    paddingTop = paddingVertical,
    margin = 0,
    marginVertical = margin,
    marginTop = marginVertical,
    marginBottom = marginVertical,
  } = StyleSheet.flatten(style) as Record<string, number | undefined>;
  const missing = fontSize * (isAppLangKurdish() ? KURDISH_LINE : ARABIC_LINE) - lineHeight;
  if (missing <= 0) return style;
  return [
    style,
    {
      paddingTop: paddingTop + missing,
      marginTop: marginTop - missing / 2,
      marginBottom: marginBottom - missing / 2,
    },
  ];
}
