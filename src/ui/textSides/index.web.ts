import { StyleSheet } from 'react-native';
import { isRTL } from '@/i18n/locale';
import type { WithTextSides } from './types';

const opposite = { left: 'right', right: 'left' } as const;

export const withTextSides: WithTextSides = style => {
  if (!isRTL()) return style;
  const { textAlign } = StyleSheet.flatten(style) ?? {};
  return textAlign === 'left' || textAlign === 'right' ? [style, { textAlign: opposite[textAlign] }] : style;
};
