import { type Ref, useEffect, useImperativeHandle } from 'react';
import { KeyboardAvoidingView, Platform, StyleSheet, View, type ViewProps } from 'react-native';
import { Gesture, GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler';
import Animated, {
  Easing,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { strings } from '@/i18n/locale';
import { COLOR_WHITE } from '@/theme/colors';
import { noFocusRing } from '../inputs/TextInputField';
import { Outside } from '../Outside';
import type { SheetProps } from './Sheet';

export type SheetLayerHandle = { leave: () => void };

type Props = Omit<SheetProps, 'ref'> & {
  ref: Ref<SheetLayerHandle>;
  onShown: () => void;
  onLeaveAsked: () => void;
  onLeft: () => void;
};

/** Milliseconds in which a fading sheet goes when its container does not move. */
const FADE = 200;
/** A touch that scrolls the content must win over the drag, so the drag begins later than a scroll. */
const DRAG_BEGINS = 15;
/** The top of the sheet, high enough for a finger. */
const HANDLE_REACH = { top: 0, height: 44 };
/** Points that a drag must reach, its speed counted in, to close a high sheet. */
const FAR_ENOUGH = 200;

/** The open sheet. It exists only while it shows, and moves without any redraw. */
export function SheetLayer({ ref, children, overlay, customStyles = {}, ...props }: Props) {
  const { height = 260, closeOnDragDown = false, closeOnPressMask = true, closeOnPressBack = true } = props;
  const { drag, backdropStyle, sheetStyle } = useMotion(ref, props);
  const { backgroundColor = '#00000077', ...wrapper } = StyleSheet.flatten(customStyles.wrapper) ?? {};

  const sheet = (
    <Animated.View
      // The focus goes here first, so that a screen reader begins with the sheet's name.
      tabIndex={-1}
      style={[styles.sheet, { height }, customStyles.container, sheetStyle, noFocusRing as object]}
      onAccessibilityEscape={closeOnPressBack ? props.onLeaveAsked : undefined}
    >
      {closeOnDragDown && (
        <View style={styles.handleArea} {...spokenHandle(props.onLeaveAsked)}>
          <View style={[styles.handle, customStyles.draggableIcon]} />
        </View>
      )}
      {children}
    </Animated.View>
  );

  return (
    <GestureHandlerRootView style={styles.layer}>
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor }, backdropStyle]} />
      <KeyboardAvoidingView
        behavior="padding"
        enabled={props.keyboardAvoidingViewEnabled}
        style={[styles.layer, styles.foot, wrapper]}
      >
        <Outside onPress={() => closeOnPressMask && props.onLeaveAsked()} />
        {closeOnDragDown ? <GestureDetector gesture={drag}>{sheet}</GestureDetector> : sheet}
        {overlay}
      </KeyboardAvoidingView>
    </GestureHandlerRootView>
  );
}

/** Who cannot drag hears a button. A touch is no press of it: most touches here are drags. */
const spokenHandle = (onPress: () => void): ViewProps => ({
  accessible: true,
  accessibilityRole: 'button',
  accessibilityLabel: strings('error_close'),
  ...(Platform.OS === 'web'
    ? { onClick: ({ detail }: { detail: number }) => detail === 0 && onPress() }
    : { accessibilityActions: [{ name: 'activate' }], onAccessibilityAction: onPress }),
});

function useMotion(
  ref: Ref<SheetLayerHandle>,
  {
    height = 260,
    openDuration = 300,
    closeDuration = 200,
    minClosingHeight = 0,
    animationType,
    dragFromTopOnly,
    onShown,
    onLeaveAsked,
    onLeft,
  }: Omit<Props, 'ref'>,
) {
  const isFading = animationType === 'fade';
  /** Points by which the sheet stands below its open place. */
  const drop = useSharedValue(height);
  const presence = useSharedValue(isFading ? 0 : 1);
  const isLeaving = useSharedValue(false);

  useEffect(() => {
    drop.value = withTiming(0, { duration: openDuration, easing: Easing.out(Easing.cubic) });
    presence.value = withTiming(1, { duration: openDuration });
    onShown();
  }, []);

  useImperativeHandle(
    ref,
    () => ({
      leave: () => {
        const end = (isFinished?: boolean) => {
          'worklet';
          if (isFinished) scheduleOnRN(onLeft);
        };
        const slide = { duration: closeDuration, easing: Easing.in(Easing.quad) };
        isLeaving.value = true;
        if (closeDuration)
          drop.value = withTiming(height - minClosingHeight, slide, isFading ? undefined : end);
        if (isFading || !closeDuration)
          presence.value = withTiming(0, { duration: closeDuration || FADE }, end);
      },
    }),
    [height, closeDuration, minClosingHeight, isFading],
  );

  const drag = Gesture.Pan()
    .activeOffsetY(DRAG_BEGINS)
    .hitSlop(dragFromTopOnly ? HANDLE_REACH : undefined)
    .onChange(({ changeY }) => {
      if (!isLeaving.value) drop.value = Math.max(0, drop.value + changeY);
    })
    .onEnd(({ velocityY }) => {
      if (isLeaving.value) return;
      const wouldComeTo = drop.value + velocityY * 0.2;
      if (wouldComeTo > Math.min(height / 2, FAR_ENOUGH)) scheduleOnRN(onLeaveAsked);
      else drop.value = withTiming(0, { duration: 150 });
    });

  const backdropStyle = useAnimatedStyle(() => ({
    opacity: presence.value * interpolate(drop.value, [0, height], [1, 0], 'clamp'),
  }));
  const sheetStyle = useAnimatedStyle(() => ({
    opacity: presence.value,
    transform: [{ translateY: drop.value }],
  }));

  return { drag, backdropStyle, sheetStyle };
}

const styles = StyleSheet.create({
  layer: { flex: 1 },
  foot: { justifyContent: 'flex-end' },
  sheet: { width: '100%', overflow: 'hidden', backgroundColor: COLOR_WHITE },
  handleArea: { width: '100%', alignItems: 'center' },
  handle: { width: 35, height: 5, margin: 10, borderRadius: 5, backgroundColor: '#ccc' },
});
