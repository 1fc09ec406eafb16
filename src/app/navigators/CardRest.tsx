import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

/** Milliseconds: longer than a double tap, and no longer than a card takes to slide away. */
const PAUSE = 400;

/** Lies over a screen while another card covers it, and until that has closed: a second tap was meant for the card. */
export function CardRest() {
  const isFocused = useIsFocused();
  const [isCovered, setIsCovered] = useState(!isFocused);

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
