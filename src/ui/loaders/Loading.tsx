import { memo, useEffect } from 'react';
import Animated, {
  Easing,
  interpolate,
  useAnimatedProps,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { circumference, Ring, type RingProps } from './Ring';

const inputRange = [0, 1, 2, 3, 4, 5, 6, 7, 8];
const hiddenShares = [0.9, 0.8, 0.7, 0.6, 0.5, 0.6, 0.7, 0.8, 0.9];

/** A turning ring whose arc grows to a half and shrinks again. */
export const Loading = memo(function Loading(props: RingProps) {
  const { size = 100, speed = 1200 } = props;
  const circleCm = circumference(size);
  const rotateAnim = useSharedValue(0);

  useEffect(() => {
    rotateAnim.value = withRepeat(withTiming(8, { duration: speed, easing: Easing.inOut(Easing.ease) }), -1);
  }, [rotateAnim, speed]);

  const turn = useAnimatedStyle(() => ({ transform: [{ rotate: `${rotateAnim.value * 45}deg` }] }));
  const animatedProps = useAnimatedProps(() => ({
    strokeDashoffset: circleCm * interpolate(rotateAnim.value, inputRange, hiddenShares),
  }));

  return (
    <Animated.View style={[{ width: size, height: size }, turn]}>
      <Ring {...props} animatedProps={animatedProps} />
    </Animated.View>
  );
});
