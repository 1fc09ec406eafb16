import { useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import Animated, {
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import {
  BRAND_GUIDE_GREEN,
  BRAND_GUIDE_ORANGE,
  BRAND_GUIDE_PINK,
  BRAND_GUIDE_PURPLE,
  BRAND_GUIDE_YELLOW,
  BRIGHT_LIGHT_BLUE,
} from '@/theme/colors';
import { useAppWindow } from '../hooks/useAppWindow';
import { LeftToRight } from '../LeftToRight';

const PIECES = 50;
const DURATION = 3500;
const COLORS = [
  BRIGHT_LIGHT_BLUE,
  BRAND_GUIDE_PURPLE,
  BRAND_GUIDE_GREEN,
  BRAND_GUIDE_YELLOW,
  BRAND_GUIDE_ORANGE,
  BRAND_GUIDE_PINK,
];

/** One burst from the lower left corner, in every language. It plays when it appears. */
export function Confetti({ style }: { style?: StyleProp<ViewStyle> }) {
  const time = useSharedValue(0);
  const { width, height } = useAppWindow();
  const [pieces] = useState(() =>
    Array.from({ length: PIECES }, (_, index) => throwPiece(index, width, height)),
  );

  useEffect(() => {
    time.value = withTiming(1, { duration: DURATION, easing: Easing.linear });
  }, [time]);

  return (
    <LeftToRight aria-hidden pointerEvents="none" style={[StyleSheet.absoluteFill, style]}>
      {pieces.map((piece, index) => (
        <PieceOfPaper key={index} piece={piece} time={time} />
      ))}
    </LeftToRight>
  );
}

type Piece = { across: number; up: number; fall: number; spin: number; color: string; isRound: boolean };

const between = (low: number, high: number) => low + Math.random() * (high - low);

const throwPiece = (index: number, width: number, height: number): Piece => ({
  across: between(0.1, 1.1) * width,
  up: between(0.6, 1) * height * 3,
  fall: height * 3.4,
  spin: between(-6, 6) * 360,
  color: COLORS[index % COLORS.length],
  isRound: index % 3 === 0,
});

function PieceOfPaper({ piece, time }: { piece: Piece; time: SharedValue<number> }) {
  const { across, up, fall, spin, color, isRound } = piece;
  const flight = useAnimatedStyle(() => {
    const t = time.value;
    return {
      opacity: t < 0.6 ? 1 : (1 - t) / 0.4,
      transform: [
        { translateX: -10 + across * (1 - (1 - t) ** 3) },
        { translateY: fall * t * t - up * t },
        { rotate: `${spin * t}deg` },
        { rotateX: `${spin * t * 2}deg` },
      ],
    };
  });
  return (
    <Animated.View style={[styles.piece, { backgroundColor: color }, isRound && styles.round, flight]} />
  );
}

const styles = StyleSheet.create({
  piece: { position: 'absolute', bottom: 0, left: 0, width: 8, height: 14 },
  round: { height: 8, borderRadius: 4 },
});
