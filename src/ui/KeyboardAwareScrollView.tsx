import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import { Keyboard, ScrollView, type ScrollViewInstance, type ScrollViewProps, TextInput } from 'react-native';
import { AboveKeyboard } from './AboveKeyboard';

type Props = Omit<ScrollViewProps, 'onLayout' | 'onScroll'> & {
  ref?: RefObject<ScrollViewInstance | null>;
  /** Points kept free between the focused field and the keyboard. */
  extraHeight?: number;
};

/** A scroll area that ends above the keyboard and brings the focused field into view. Browsers do so themselves. */
export function KeyboardAwareScrollView({ extraHeight = 75, style, ref, ...rest }: Props) {
  const own = useRef<ScrollViewInstance>(null);
  const area = ref ?? own;
  const visible = useRef({ top: 0, height: 0 });

  const showField = () => {
    const content = Keyboard.isVisible() && area.current?.getInnerViewRef();
    if (!content) return;
    TextInput.State.currentlyFocusedInput()?.measureLayout(content, (_x, y, _width, height) => {
      const top = Math.min(y, y + height + extraHeight - visible.current.height);
      if (top > visible.current.top) area.current?.scrollTo({ y: top });
    });
  };

  const onKeyboard = useEffectEvent(showField);
  useEffect(() => {
    const showing = Keyboard.addListener('keyboardDidShow', () => onKeyboard());
    return () => showing.remove();
  }, []);

  return (
    <AboveKeyboard style={style}>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        {...rest}
        ref={area}
        onScroll={({ nativeEvent }) => (visible.current.top = nativeEvent.contentOffset.y)}
        // On Android the area shrinks only after the keyboard has come.
        onLayout={({ nativeEvent }) => {
          visible.current.height = nativeEvent.layout.height;
          showField();
        }}
      />
    </AboveKeyboard>
  );
}
