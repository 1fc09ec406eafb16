import type { FontWeight } from 'react-native-svg';

export type ChartTextProps = {
  children: string | number;
  /** The middle of the text. */
  x: number;
  /** The text's baseline. */
  y: number;
  size: number;
  weight: FontWeight;
  color: string;
};
