import { Text } from 'react-native-svg';
import { isAppLangKurdish } from '@/i18n/locale';
import { Gilroy } from '@/theme/fonts';
import type { ChartTextProps } from './types';

/** A text inside a drawing. */
export const ChartText = ({ children, x, y, size, weight, color }: ChartTextProps) => (
  <Text
    x={x}
    y={y}
    fill={color}
    fontSize={size}
    fontWeight={weight}
    fontFamily={isAppLangKurdish() ? undefined : Gilroy.Extrabold}
    textAnchor="middle"
  >
    {children}
  </Text>
);
