import { type ReactNode, useState } from 'react';
import { Animated, useWindowDimensions } from 'react-native';
import { useOnMount } from '../hooks/timing';
import { hasNativeDriver } from '../nativeDriver';

type Props = { kind?: 'none' | 'fade' | 'slide'; children: ReactNode };

const DURATION = 250;

export function Entrance({ kind = 'none', children }: Props) {
  const { height } = useWindowDimensions();
  const [away] = useState(() => new Animated.Value(kind === 'none' ? 0 : 1));
  useOnMount(() =>
    Animated.timing(away, { toValue: 0, duration: DURATION, useNativeDriver: hasNativeDriver }).start(),
  );
  const style =
    kind === 'slide'
      ? { transform: [{ translateY: Animated.multiply(away, height) }] }
      : { opacity: Animated.subtract(1, away) };
  return <Animated.View style={[{ flex: 1 }, style]}>{children}</Animated.View>;
}
