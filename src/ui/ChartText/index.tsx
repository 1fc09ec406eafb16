import { Text } from 'react-native-svg';
import { readableSize } from '../textFace';
import { getFace } from './face';
import type { ChartTextProps } from './types';

/** A text inside a drawing. */
export const ChartText = ({ children, x, y, size, weight, color }: ChartTextProps) => (
  <Text
    x={x}
    y={y}
    fill={color}
    fontSize={readableSize(size)}
    fontWeight={weight}
    fontFamily={getFace()}
    textAnchor="middle"
  >
    {children}
  </Text>
);
