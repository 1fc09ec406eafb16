import { type ReactNode, useEffect, useRef, useState } from 'react';
import {
  Keyboard,
  type KeyboardEvent,
  type KeyboardMetrics,
  type StyleProp,
  StyleSheet,
  View,
  type ViewInstance,
  type ViewStyle,
} from 'react-native';

type Props = { style?: StyleProp<ViewStyle>; children: ReactNode };

/** A box that fills its place, and whose content ends above the keyboard. Browsers see to that themselves. */
export function AboveKeyboard({ style, children }: Props) {
  const frame = useRef<ViewInstance>(null);
  const [covered, setCovered] = useState(0);

  const [makeRoom] = useState(() => (keyboard?: KeyboardMetrics | null) => {
    if (!keyboard) return;
    // A screen that is still sliding in is measured too low, but no keyboard covers more than its own height.
    frame.current?.measureInWindow((_x, y, _width, height) =>
      setCovered(Math.min(Math.max(0, y + height - keyboard.screenY), keyboard.height)),
    );
  });

  useEffect(() => {
    const show = ({ endCoordinates }: KeyboardEvent) => makeRoom(endCoordinates);
    const hide = () => setCovered(0);
    // Only an iPhone tells beforehand.
    const listeners = [
      Keyboard.addListener('keyboardWillShow', show),
      Keyboard.addListener('keyboardDidShow', show),
      Keyboard.addListener('keyboardWillHide', hide),
      Keyboard.addListener('keyboardDidHide', hide),
    ];
    return () => listeners.forEach(listener => listener.remove());
  }, [makeRoom]);

  return (
    <View
      ref={frame}
      style={[styles.frame, style]}
      // The keyboard may have stayed from the screen before.
      onLayout={() => Keyboard.isVisible() && makeRoom(Keyboard.metrics())}
    >
      {children}
      <View style={{ height: covered }} testID="KeyboardRoom" />
    </View>
  );
}

const styles = StyleSheet.create({ frame: { flex: 1 } });
