import { Text, TSpan } from 'react-native-svg';
import { isRTL } from '@/i18n/locale';
import { readableSize } from '../textFace';
import { getFace } from './face';
import type { ChartTextProps } from './types';

/** More than any text needs. */
const ROOM = 200;

/** A text inside a drawing. Only a span with a width of its own draws Arabic letters in their order. */
export const ChartText = ({ children, x, y, size, weight, color }: ChartTextProps) => (
  <Text
    fill={color}
    fontSize={readableSize(size)}
    fontWeight={weight}
    fontFamily={getFace()}
    textAnchor="middle"
  >
    <TSpan {...(isRTL() ? { x: x - ROOM / 2, inlineSize: ROOM } : { x })} y={y}>
      {children}
    </TSpan>
  </Text>
);
