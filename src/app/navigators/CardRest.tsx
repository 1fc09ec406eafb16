import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

/** Milliseconds: longer than a double tap, and no longer than a card takes to slide. */
const PAUSE = 400;

/** Lies over a screen until that has been in front for a moment: a second tap was meant for the screen before. */
export function CardRest() {
  const isFocused = useIsFocused();
  const [isCovered, setIsCovered] = useState(true);

  useEffect(() => {
    if (!isFocused) return;
    const timer = setTimeout(() => setIsCovered(false), PAUSE);
    return () => {
      clearTimeout(timer);
      setIsCovered(true);
    };
  }, [isFocused]);

  // A phone leaves out what draws nothing, unless told not to.
  return isCovered && <View collapsable={false} style={StyleSheet.absoluteFill} />;
}
