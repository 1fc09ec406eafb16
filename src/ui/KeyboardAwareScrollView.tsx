import { type RefObject, useEffect, useRef, useState } from 'react';
import {
  Keyboard,
  KeyboardAvoidingView,
  ScrollView,
  type ScrollViewProps,
  StyleSheet,
  TextInput,
  View,
} from 'react-native';

type Props = ScrollViewProps & {
  ref?: RefObject<ScrollView | null>;
  /** Points kept free between the focused field and the keyboard. */
  extraHeight?: number;
  /** False leaves the position to the user. */
  scrollsToField?: boolean;
};

// The toolkit's types leave this method out.
type WithContent = ScrollView & { getInnerViewRef: () => View | null };

/** A scroll area that ends above the keyboard and brings the focused field into view. Browsers do so themselves. */
export function KeyboardAwareScrollView({
  extraHeight = 75,
  scrollsToField = true,
  style,
  ref,
  ...rest
}: Props) {
  const own = useRef<ScrollView>(null);
  const area = ref ?? own;
  const frame = useRef<View>(null);
  // The keyboard tells its place in the window, and the avoiding view knows only its place in the frame.
  const [frameTop, setFrameTop] = useState(0);
  const findFrame = () => frame.current?.measureInWindow((_x, y) => setFrameTop(y));
  const visibleHeight = useRef(0);

  useEffect(() => {
    if (!scrollsToField) return;
    const showing = Keyboard.addListener('keyboardDidShow', () => {
      const content = (area.current as WithContent | null)?.getInnerViewRef();
      if (!content) return;
      TextInput.State.currentlyFocusedInput()?.measureLayout(content, (_x, y, _width, height) => {
        area.current?.scrollTo({ y: Math.max(0, y + height + extraHeight - visibleHeight.current) });
      });
    });
    return () => showing.remove();
  }, [area, extraHeight, scrollsToField]);

  return (
    <View ref={frame} style={[styles.frame, style]} onLayout={findFrame}>
      <KeyboardAvoidingView behavior="padding" keyboardVerticalOffset={frameTop} style={styles.frame}>
        <ScrollView
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          {...rest}
          ref={area}
          onLayout={({ nativeEvent }) => {
            visibleHeight.current = nativeEvent.layout.height;
          }}
        />
      </KeyboardAvoidingView>
    </View>
  );
}

const styles = StyleSheet.create({ frame: { flex: 1 } });
