import { useId } from 'react';
import Svg, { Circle, Path } from 'react-native-svg';
import { Gradient } from './Gradient';

type Props = {
  /** Across, in points. */
  size: number;
  strokeWidth: number;
  trackColor: string;
  /** Percent. */
  progress: number;
  startColor: string;
  middleColor: string;
  endColor: string;
};

/** A ring that fills clockwise from the top: its right half runs to the middle colour, its left half on to the end. */
export function GradientRing({ size, strokeWidth, trackColor, progress, ...colors }: Props) {
  const drawing = useId();
  const radius = (size - strokeWidth) / 2;
  const centre = size / 2;
  const halfTurn = Math.PI * radius;
  const half = (name: string, sweepFrom: number, sweepTo: number, percent: number) => (
    <Path
      d={`M ${centre} ${sweepFrom} A ${radius} ${radius} 0 0 1 ${centre} ${sweepTo}`}
      stroke={`url(#${drawing}${name})`}
      strokeWidth={strokeWidth}
      strokeDasharray={[(halfTurn * Math.min(50, Math.max(0, percent))) / 50, halfTurn * 2]}
      fill="none"
    />
  );
  const [top, bottom] = [centre - radius, centre + radius];
  const downwards = { from: { x: 0, y: top }, to: { x: 0, y: bottom } };

  return (
    <Svg width={size} height={size} aria-hidden>
      <Gradient id={`${drawing}right`} colors={[colors.startColor, colors.middleColor]} {...downwards} />
      <Gradient id={`${drawing}left`} colors={[colors.endColor, colors.middleColor]} {...downwards} />
      <Circle cx={centre} cy={centre} r={radius} stroke={trackColor} strokeWidth={strokeWidth} fill="none" />
      {progress > 0 && half('right', top, bottom, progress)}
      {progress > 50 && half('left', bottom, top, progress - 50)}
    </Svg>
  );
}
