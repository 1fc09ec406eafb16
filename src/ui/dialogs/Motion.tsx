import { type ReactNode, useEffect, useState } from 'react';
import { Animated, useWindowDimensions } from 'react-native';
import { hasNativeDriver } from '../nativeDriver';

export type Leaving = {
  isLeaving: boolean;
  /** Nothing is to be seen of it any more. */
  onLeft: () => void;
};

type Props = Leaving & { kind: 'fade' | 'slide'; children: ReactNode };

const DURATION = 250;

/** Brings a dialog in, and out the same way. */
export function Motion({ kind, isLeaving, onLeft, children }: Props) {
  const { height } = useWindowDimensions();
  const [away] = useState(() => new Animated.Value(1));

  useEffect(() => {
    const way = { toValue: Number(isLeaving), duration: DURATION, useNativeDriver: hasNativeDriver };
    Animated.timing(away, way).start(({ finished }) => finished && isLeaving && onLeft());
    // eslint-disable-next-line react-hooks/exhaustive-deps -- Only a turn starts it.
  }, [isLeaving]);

  const style =
    kind === 'slide'
      ? { transform: [{ translateY: Animated.multiply(away, height) }] }
      : { opacity: Animated.subtract(1, away) };
  return <Animated.View style={[{ flex: 1 }, style]}>{children}</Animated.View>;
}
