import { Text, TSpan } from 'react-native-svg';
import { isRTL } from '@/i18n/locale';
import { readableSize } from '../textFace';
import { getFace } from './face';
import type { ChartTextProps } from './types';

/** A text inside a drawing. Only a span with a width of its own draws Arabic letters in their order. */
export const ChartText = ({ children, x, y, size, weight, color, rtlOnAndroid }: ChartTextProps) => {
  const look = {
    fill: color,
    fontSize: readableSize(size),
    fontWeight: weight,
    fontFamily: getFace(),
  };
  return isRTL() ? (
    <Text {...look}>
      <TSpan x={rtlOnAndroid.x} y={y} inlineSize="100%" textAnchor={rtlOnAndroid.anchor}>
        {children}
      </TSpan>
    </Text>
  ) : (
    <Text {...look} x={x} y={y} textAnchor="middle">
      {children}
    </Text>
  );
};
