import { memo, type ReactNode, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, G, Path } from 'react-native-svg';
import { LIGHT_GREY_SHADE } from '@/theme/colors';
import { calculateArcCircle, calculateArcColor, getGradientId } from './arc';
import { Gradient } from './Gradient';

type ArcProps = {
  /** Points, of the square around the ring. */
  side: number;
  strokeWidth: number;
  radius: number;
  /** Radians, clockwise from the top. */
  startAngle: number;
  /** Radians. A full ring is 6.283: a whole turn counts as none. */
  angleLength: number;
  segments?: number;
  gradientColorFrom?: string;
  gradientColorTo?: string;
  bgCircleColor?: string;
};

type Props = Omit<ArcProps, 'side' | 'strokeWidth' | 'radius'> & {
  strokeWidth?: number;
  radius?: number;
  hasChild?: boolean;
  /** The content of the centre. */
  childView?: () => ReactNode;
};

/** Hundreds of parts at 25 segments: only a change of the ring itself draws them again, not one of its centre. */
const Arc = memo(function Arc({
  side,
  strokeWidth,
  radius,
  startAngle,
  angleLength,
  segments = 5,
  gradientColorFrom = '#ff9800',
  gradientColorTo = '#ffcf00',
  bgCircleColor = '#ffffff',
}: ArcProps) {
  const centre = strokeWidth / 2 + radius + 1;
  const drawing = useId();
  const arcs = Array.from({ length: segments }, (_, index) => ({
    id: drawing + getGradientId(index),
    ...calculateArcCircle(index, segments, radius, startAngle, angleLength),
    ...(angleLength === 0 ? greys : calculateArcColor(index, segments, gradientColorFrom, gradientColorTo)),
  }));

  return (
    <Svg width={side} height={side} aria-hidden>
      {arcs.map(({ id, fromX, fromY, toX, toY, fromColor, toColor }) => (
        <Gradient
          key={id}
          id={id}
          colors={[fromColor, toColor]}
          from={{ x: fromX.toFixed(2), y: fromY.toFixed(2) }}
          to={{ x: toX.toFixed(2), y: toY.toFixed(2) }}
        />
      ))}
      <G transform={`translate(${centre}, ${centre})`}>
        <Circle r={radius} strokeWidth={strokeWidth} fill="transparent" stroke={bgCircleColor} />
        {arcs.map(({ id, fromX, fromY, toX, toY }) => (
          <Path
            key={id}
            d={`M ${fromX.toFixed(2)} ${fromY.toFixed(2)} A ${radius} ${radius} 0 0 1 ${toX.toFixed(2)} ${toY.toFixed(2)}`}
            strokeWidth={strokeWidth}
            stroke={`url(#${id})`}
            fill="transparent"
            strokeLinecap="round"
          />
        ))}
      </G>
    </Svg>
  );
});

/** A ring whose arc runs from one colour to another. */
export function CircularSlider({ strokeWidth = 40, radius = 145, hasChild, childView, ...arc }: Props) {
  const side = strokeWidth + radius * 2 + 5;
  return (
    <View style={styles.container}>
      <View style={[styles.box, { width: side + 10, height: side + 10 }]}>
        <Arc {...arc} side={side} strokeWidth={strokeWidth} radius={radius} />
        {hasChild && <View style={[styles.child, { width: side, height: side }]}>{childView?.()}</View>}
      </View>
    </View>
  );
}

const greys = { fromColor: LIGHT_GREY_SHADE, toColor: LIGHT_GREY_SHADE };

const styles = StyleSheet.create({
  container: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  box: { alignItems: 'center', justifyContent: 'center' },
  child: { position: 'absolute', alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
});
