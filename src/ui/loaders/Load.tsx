import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { Easing, useAnimatedProps, useSharedValue, withTiming } from 'react-native-reanimated';
import { AppText } from '../AppText';
import { useOnMount } from '../hooks/timing';
import { circumference, Ring, type RingProps } from './Ring';

type LoadHandle = {
  startAll: () => void;
  startAnimation: () => void;
  startTextAnimation: () => void;
  getRotate: () => string;
};

type Props = RingProps & {
  ref?: Ref<LoadHandle>;
  /** The share of the ring that ends up drawn. */
  percentage?: number;
  /** Negative: against the clock. */
  direction?: number;
  startDirection?: 'top' | 'right' | 'bottom' | 'left';
  initialNum?: number;
  targetNum?: number;
  /** Steps of the count. */
  textSpeed?: number;
  textStyle?: StyleProp<TextStyle>;
  useAnimation?: boolean;
};

const turns: Record<string, string> = { top: '-90deg', left: '180deg', bottom: '90deg' };

/** Whole numbers only, and at least one further, or a small step would never arrive. */
const nextNumber = (shown: number, step: number) => Math.max(Math.trunc(shown + step), shown + 1);

/** A ring that fills once while a number counts up in its middle. */
export function Load({ ref, ...props }: Props) {
  const { size = 100, speed = 1200, percentage = 0.8, direction = -1, startDirection = 'right' } = props;
  const { targetNum = 100, textStyle, useAnimation = true } = props;
  const circleCm = circumference(size) * (direction < 0 ? -1 : 1);
  const rotateAnim = useSharedValue(useAnimation ? 0 : 1);
  const { displayNum, startTextAnimation } = useCount(props);

  const startAnimation = () => {
    rotateAnim.value = 0;
    rotateAnim.value = withTiming(1, { duration: speed, easing: Easing.inOut(Easing.ease) });
  };
  const startAll = () => {
    startAnimation();
    startTextAnimation();
  };
  const getRotate = () => turns[startDirection] ?? '0deg';

  useImperativeHandle(ref, () => ({ startAll, startAnimation, startTextAnimation, getRotate }));
  useOnMount(() => {
    if (useAnimation) startAll();
  });

  const animatedProps = useAnimatedProps(() => ({
    strokeDashoffset: circleCm * (1 - percentage * rotateAnim.value),
  }));

  return (
    <View style={{ width: size, height: size }}>
      <View style={{ transform: [{ rotate: getRotate() }] }}>
        <Ring {...props} animatedProps={animatedProps} />
      </View>
      <View style={styles.centre}>
        <AppText style={[styles.number, textStyle]}>{useAnimation ? displayNum : targetNum}</AppText>
      </View>
    </View>
  );
}

function useCount({ initialNum = 0, targetNum = 100, textSpeed = 10, speed = 1200 }: Props) {
  const [displayNum, setDisplayNum] = useState(initialNum);
  const timer = useRef<ReturnType<typeof setInterval>>(undefined);
  useEffect(() => () => clearInterval(timer.current), []);

  const startTextAnimation = () => {
    clearInterval(timer.current);
    let shown = initialNum;
    const tick = () => {
      if (shown >= targetNum) {
        shown = targetNum;
        clearInterval(timer.current);
      } else shown = nextNumber(shown, (targetNum - initialNum) / textSpeed);
      setDisplayNum(shown);
    };
    timer.current = setInterval(tick, Math.max(1, Math.trunc((speed - 200) / textSpeed)));
  };
  return { displayNum, startTextAnimation };
}

const styles = StyleSheet.create({
  centre: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  number: { fontSize: 20, fontWeight: 'bold', color: 'red' },
});
