import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import type { Leaving } from '../dialogs/Motion';
import { hasNativeDriver } from '../nativeDriver';
import type { SheetProps } from './Sheet';

/** Milliseconds in which a sheet goes that does not slide. */
const FADE = 200;
const SNAP_BACK = 150;
/** Points that a drag must reach, its speed counted in, to close a high sheet. */
const FAR_ENOUGH = 200;

type Props = Pick<SheetProps, 'openDuration' | 'closeDuration' | 'minClosingHeight' | 'animationType'> &
  Leaving & { onLeaveAsked: () => void };

const move = (value: Animated.Value, toValue: number, duration: number, easing?: (time: number) => number) =>
  Animated.timing(value, { toValue, duration, easing, useNativeDriver: hasNativeDriver });

/** Slides a sheet in, after the finger and out. `way` is the points from its top to the foot of the window. */
export function useSheetMotion(way: number, { isLeaving, onLeaveAsked, onLeft, ...props }: Props) {
  const { openDuration = 300, closeDuration = 200, minClosingHeight = 0 } = props;
  const isFading = props.animationType === 'fade';
  /** Points by which the sheet stands below its open place. */
  const [drop] = useState(() => new Animated.Value(way));
  const [presence] = useState(() => new Animated.Value(isFading ? 0 : 1));
  const [isAtRest, setIsAtRest] = useState(false);

  const rise = (duration: number) =>
    Animated.parallel([move(drop, 0, duration, Easing.out(Easing.cubic)), move(presence, 1, duration)]).start(
      ({ finished }) => finished && setIsAtRest(true),
    );

  const leave = () =>
    Animated.parallel([
      ...(closeDuration ? [move(drop, way - minClosingHeight, closeDuration, Easing.in(Easing.quad))] : []),
      ...(isFading || !closeDuration ? [move(presence, 0, closeDuration || FADE)] : []),
    ]).start(onLeft);

  // eslint-disable-next-line react-hooks/exhaustive-deps -- It rises once and leaves once.
  useEffect(() => (isLeaving ? leave() : rise(openDuration)), [isLeaving]);

  const drag = {
    onMove: (distance: number) => {
      if (isLeaving) return;
      setIsAtRest(false);
      drop.setValue(Math.max(0, distance));
    },
    onEnd: (distance: number, speed: number) => {
      if (isLeaving) return;
      if (distance + speed * 0.2 > Math.min(way / 2, FAR_ENOUGH)) onLeaveAsked();
      else rise(SNAP_BACK);
    },
  };

  const risen = drop.interpolate({ inputRange: [0, way], outputRange: [1, 0], extrapolate: 'clamp' });
  return {
    drag,
    isMoving: !isAtRest,
    backdropStyle: { opacity: Animated.multiply(presence, risen) },
    sheetStyle: { opacity: presence, transform: [{ translateY: drop }] },
  };
}
