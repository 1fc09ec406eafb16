import { type ComponentProps, useId } from 'react';
import Animated from 'react-native-reanimated';
import Svg, { Circle } from 'react-native-svg';
import { Gradient } from '../progress/Gradient';

export type RingProps = {
  /** Points. */
  size?: number;
  /** Milliseconds of one turn. */
  speed?: number;
  /** First to last. */
  linearGradientColor?: string[];
  start?: { x: number; y: number };
  /** A missing coordinate is `size`. */
  end?: { x?: number; y?: number };
  ringWidth?: number;
  /** The full ring underneath. */
  showBackCircle?: boolean;
  backCircleColor?: string;
  strokeLinecap?: 'round' | 'square';
};

const AnimatedCircle = Animated.createAnimatedComponent(Circle);

const ringRadius = (size: number) => size / 2 - 4;
export const circumference = (size: number) => 2 * Math.PI * ringRadius(size);

type Props = RingProps & { animatedProps: ComponentProps<typeof AnimatedCircle>['animatedProps'] };

/** A ring with an arc of one circumference, of which the dash offset shows a part. */
export function Ring({
  size = 100,
  linearGradientColor = ['red', 'blue'],
  start = { x: 0, y: 0 },
  end,
  ringWidth = 6,
  showBackCircle = true,
  backCircleColor = '#eee',
  strokeLinecap = 'round',
  animatedProps,
}: Props) {
  const gradient = `${useId()}ring`;
  const circle = { cx: size / 2, cy: size / 2, r: ringRadius(size), strokeWidth: ringWidth, fill: 'none' };
  return (
    <Svg width={size} height={size} viewBox={`0 0 ${size} ${size}`} aria-hidden>
      <Gradient
        id={gradient}
        colors={linearGradientColor}
        from={start}
        to={{ x: end?.x ?? size, y: end?.y ?? size }}
      />
      {showBackCircle && <Circle {...circle} stroke={backCircleColor} />}
      <AnimatedCircle
        {...circle}
        stroke={`url(#${gradient})`}
        strokeLinecap={strokeLinecap}
        strokeDasharray={[circumference(size), circumference(size)]}
        animatedProps={animatedProps}
      />
    </Svg>
  );
}
