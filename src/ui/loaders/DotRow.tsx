import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  Easing,
  interpolate,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';

type Look = { size: number; color: string };

const DOTS = [0, 1, 2, 3];

/** Four dots that swell one after the other. */
export function DotRow({ size, color }: Look) {
  const turn = useSharedValue(0);
  useEffect(() => {
    turn.value = withRepeat(withTiming(1, { duration: 1200, easing: Easing.linear }), -1);
  }, [turn]);
  return (
    <View style={styles.row}>
      {DOTS.map(index => (
        <Dot key={index} index={index} turn={turn} size={size} color={color} />
      ))}
    </View>
  );
}

function Dot({ index, turn, size, color }: Look & { index: number; turn: SharedValue<number> }) {
  const style = useAnimatedStyle(() => {
    const phase = (turn.value + 1 - index / (DOTS.length * 2)) % 1;
    const swell = interpolate(phase, [0, 0.25, 0.5, 1], [0, 1, 0, 0]);
    return { opacity: 0.4 + 0.6 * swell, transform: [{ scale: 0.6 + 0.4 * swell }] };
  });
  return (
    <Animated.View
      style={[
        { width: size, height: size, margin: size / 4, borderRadius: size / 2, backgroundColor: color },
        style,
      ]}
    />
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', padding: 8 } });
