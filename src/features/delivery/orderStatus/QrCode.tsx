import { useMemo } from 'react';
import Svg, { Path, Rect } from 'react-native-svg';
import { toQR } from 'toqr';
import { COLOR_WHITE, VIOLET_COLOR_V2 } from '@/theme/colors';

/** Scanners want four empty squares on every side. */
const MARGIN = 4;

const draw = (text: string) => {
  const squares = toQR(text);
  const across = Math.sqrt(squares.length);
  const path = Array.from(squares, (isDark, at) =>
    isDark ? `M${MARGIN + (at % across)} ${MARGIN + Math.floor(at / across)}h1v1h-1z` : '',
  );
  return { side: across + 2 * MARGIN, path: path.join('') };
};

export function QrCode({ text, size }: { text: string; size: number }) {
  const { side, path } = useMemo(() => draw(text), [text]);
  return (
    <Svg width={size} height={size} viewBox={`0 0 ${side} ${side}`} testID="orderQrCode">
      <Rect width={side} height={side} fill={COLOR_WHITE} />
      <Path d={path} fill={VIOLET_COLOR_V2} />
    </Svg>
  );
}
