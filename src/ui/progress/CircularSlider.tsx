import { memo, type ReactNode, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Defs, G, LinearGradient, Path, Stop } from 'react-native-svg';
import { LIGHT_GREY_SHADE } from '@/theme/colors';
import { calculateArcCircle, calculateArcColor, getGradientId } from './arc';

type Props = {
  /** Radians, clockwise from the top. */
  startAngle: number;
  /** Radians. A full ring is 6.283: a whole turn counts as none. */
  angleLength: number;
  segments?: number;
  strokeWidth?: number;
  radius?: number;
  gradientColorFrom?: string;
  gradientColorTo?: string;
  bgCircleColor?: string;
  hasChild?: boolean;
  /** The content of the centre. */
  childView?: () => ReactNode;
};

/** A ring whose arc runs from one colour to another. */
export const CircularSlider = memo(function CircularSlider({
  startAngle,
  angleLength,
  segments = 5,
  strokeWidth = 40,
  radius = 145,
  gradientColorFrom = '#ff9800',
  gradientColorTo = '#ffcf00',
  bgCircleColor = '#ffffff',
  hasChild,
  childView,
}: Props) {
  const side = strokeWidth + radius * 2 + 5;
  const centre = strokeWidth / 2 + radius + 1;
  // In a browser all drawings of the page share their ids.
  const drawing = useId();
  const arcs = Array.from({ length: segments }, (_, index) => ({
    id: drawing + getGradientId(index),
    ...calculateArcCircle(index, segments, radius, startAngle, angleLength),
    ...(angleLength === 0 ? greys : calculateArcColor(index, segments, gradientColorFrom, gradientColorTo)),
  }));

  return (
    <View style={styles.container}>
      <View style={[styles.box, { width: side + 10, height: side + 10 }]}>
        <Svg width={side} height={side} style={styles.drawing}>
          <Defs>
            {arcs.map(({ id, fromX, fromY, toX, toY, fromColor, toColor }) => (
              <LinearGradient
                key={id}
                id={id}
                gradientUnits="userSpaceOnUse"
                x1={fromX.toFixed(2)}
                y1={fromY.toFixed(2)}
                x2={toX.toFixed(2)}
                y2={toY.toFixed(2)}
              >
                <Stop offset="0" stopColor={fromColor} />
                <Stop offset="1" stopColor={toColor} />
              </LinearGradient>
            ))}
          </Defs>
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
        {hasChild && <View style={[styles.child, { width: side, height: side }]}>{childView?.()}</View>}
      </View>
    </View>
  );
});

const greys = { fromColor: LIGHT_GREY_SHADE, toColor: LIGHT_GREY_SHADE };

const styles = StyleSheet.create({
  container: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  box: { margin: 10, alignItems: 'center', justifyContent: 'center' },
  drawing: { overflow: 'visible' },
  child: { position: 'absolute', alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
});
