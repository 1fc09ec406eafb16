import { type ReactNode, useState } from 'react';
import { Animated, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { isRTL } from '@/i18n/locale';
import { hasNativeDriver } from '../nativeDriver';
import { Content } from './Content';
import { SWIPE_BEGINS } from './swipe';

type Props = {
  children: ReactNode;
  /** What the swipe reveals at the end of the row. Only a picture: the row makes a button of it. */
  action: ReactNode;
  /** What a screen reader says of the button. It names the row too. */
  actionLabel: string;
  actionTestID?: string;
  actionWidth?: number;
  onAction: () => void;
  style?: StyleProp<ViewStyle>;
};

const DURATION = 200;

/** A row that is swiped towards the start of the line, to reveal one button. */
export function SwipedRow({ children, action, actionWidth: width = 60, onAction, ...props }: Props) {
  const [way] = useState(() => new Animated.Value(0));
  const [isOpen, setIsOpen] = useState(false);
  const side = isRTL() ? 1 : -1;

  const turn = (opens: boolean) => {
    setIsOpen(opens);
    const toValue = opens ? side * width : 0;
    Animated.timing(way, { toValue, duration: DURATION, useNativeDriver: hasNativeDriver }).start();
  };
  const open = () => turn(true);
  const close = () => turn(false);
  const act = () => {
    close();
    onAction();
  };

  const revealedBy = (moved: number) => Math.min(width, Math.max(0, (isOpen ? width : 0) + side * moved));
  const swipe = Gesture.Pan()
    .runOnJS(true)
    .activeOffsetX([-SWIPE_BEGINS, SWIPE_BEGINS])
    .failOffsetY([-SWIPE_BEGINS, SWIPE_BEGINS])
    .onUpdate(({ translationX }) => way.setValue(side * revealedBy(translationX)))
    .onEnd(({ translationX }) => turn(revealedBy(translationX) > width / 2));
  const tap = Gesture.Tap().runOnJS(true).enabled(isOpen).onEnd(close);

  return (
    <View style={[styles.window, props.style]}>
      <GestureDetector gesture={Gesture.Exclusive(swipe, tap)} touchAction="pan-y">
        <Animated.View style={[{ transform: [{ translateX: way }] }, isOpen && styles.whole]}>
          <Content>{children}</Content>
          <View aria-hidden style={[styles.action, { width }]}>
            {action}
          </View>
        </Animated.View>
      </GestureDetector>
      {/* Always there for keyboards and screen readers, for fingers only while its picture shows. */}
      <Pressable
        role="button"
        aria-label={props.actionLabel}
        testID={props.actionTestID}
        style={[styles.button, { width }, !isOpen && styles.untouchable]}
        onPress={act}
        onFocus={open}
        onBlur={close}
        accessibilityActions={[{ name: 'activate' }]}
        onAccessibilityAction={act}
        onAccessibilityTap={act}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  window: { overflow: 'hidden' },
  // A tap on an open row closes it, and presses nothing in it.
  whole: { pointerEvents: 'box-only' },
  action: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    start: '100%',
    alignItems: 'center',
    justifyContent: 'center',
  },
  button: { position: 'absolute', top: 0, bottom: 0, end: 0 },
  untouchable: { pointerEvents: 'none' },
});
