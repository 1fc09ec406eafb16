import { memo, type ReactNode, useEffect, useState } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';
import { isRTL } from '@/i18n/locale';
import { useNewest } from './hooks/timing';
import { hasNativeDriver } from './nativeDriver';

type Props = {
  children: ReactNode;
  animateToValue?: number;
  /** Milliseconds of each way. */
  duration?: number;
  delayInAnimationStart?: number;
  /** Slides back too, in place of a jump. */
  interpolate?: boolean;
  isHorizontal?: boolean;
  disableAnimation?: boolean;
  onAnimationStart?: () => void;
  /** Follows every start, also when the slide is cut short. */
  onAnimationEnd?: () => void;
  style?: StyleProp<ViewStyle>;
};

/** Slides its children aside and back, to show that there is more behind them. */
export const AnimatedComponent = memo(function AnimatedComponent({
  children,
  animateToValue = 200,
  duration = 2000,
  delayInAnimationStart = 1000,
  interpolate = true,
  isHorizontal = true,
  disableAnimation = false,
  style,
  ...listeners
}: Props) {
  const [offset] = useState(() => new Animated.Value(0));
  const newest = useNewest(listeners);

  useEffect(() => {
    if (disableAnimation) return;
    const to = (toValue: number) =>
      Animated.timing(offset, { toValue, duration, useNativeDriver: hasNativeDriver });
    const out = to(isRTL() ? animateToValue : -animateToValue);
    const slide = interpolate ? Animated.sequence([out, to(0)]) : out;
    let isSliding = false;
    const end = () => {
      if (!isSliding) return;
      isSliding = false;
      offset.setValue(0);
      newest.current.onAnimationEnd?.();
    };
    const timer = setTimeout(() => {
      isSliding = true;
      newest.current.onAnimationStart?.();
      slide.start(end);
    }, delayInAnimationStart);
    return () => {
      clearTimeout(timer);
      slide.stop();
      end();
    };
  }, [disableAnimation, animateToValue, duration, delayInAnimationStart, interpolate, offset, newest]);

  const transform = [isHorizontal ? { translateX: offset } : { translateY: offset }];
  return <Animated.View style={[style, { transform }]}>{children}</Animated.View>;
});
