import { use } from 'react';
import {
  Animated,
  KeyboardAvoidingView,
  Platform,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { strings } from '@/i18n/locale';
import { COLOR_WHITE } from '@/theme/colors';
import type { Leaving } from '../dialogs/Motion';
import { DragDown } from '../gestures';
import { useOnMount } from '../hooks/timing';
import { Outside } from '../Outside';
import { WindowInsets } from '../windowInsets';
import type { SheetProps } from './Sheet';
import { useSheetMotion } from './useSheetMotion';

type Props = Omit<SheetProps, 'ref'> & Leaving & { onDrawn: () => void; onLeaveAsked: () => void };

/** The top of the sheet, high enough for a finger. */
const HANDLE_REACH = 44;

/** The open sheet. It exists only while it shows. */
export function SheetLayer({ children, overlay, customStyles = {}, ...props }: Props) {
  const { height = 260, closeOnDragDown = false, closeOnPressMask = true } = props;
  const { backgroundColor = '#00000077', ...wrapper } = StyleSheet.flatten(customStyles.wrapper) ?? {};
  const insets = use(WindowInsets);
  const container = aboveBar(StyleSheet.flatten([{ height }, customStyles.container])!, insets.bottom);
  const way = (points(container.height) || height) + points(container.marginBottom);
  const { drag, isMoving, backdropStyle, sheetStyle } = useSheetMotion(way, props);

  useOnMount(props.onDrawn);

  return (
    <View style={styles.layer}>
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor }, backdropStyle]} />
      <KeyboardAvoidingView
        behavior="padding"
        enabled={props.keyboardAvoidingViewEnabled}
        keyboardVerticalOffset={-insets.bottom}
        style={[styles.layer, styles.foot, { paddingTop: insets.top }, wrapper]}
      >
        <Outside onPress={() => closeOnPressMask && props.onLeaveAsked()} />
        <DragDown
          {...drag}
          style={styles.yielding}
          isEnabled={closeOnDragDown}
          reach={props.dragFromTopOnly ? HANDLE_REACH : undefined}
        >
          <Animated.View style={[styles.sheet, styles.yielding, container, sheetStyle]}>
            {closeOnDragDown && (
              <View style={styles.handleArea} {...spokenHandle(props.onLeaveAsked)}>
                <View style={[styles.handle, customStyles.draggableIcon]} />
              </View>
            )}
            {children}
          </Animated.View>
        </DragDown>
        {overlay}
      </KeyboardAvoidingView>
      {/* A moving sheet slides other buttons under the finger: the second tap on "Cancel" would meet "Pay now". */}
      {isMoving && <View collapsable={false} style={StyleSheet.absoluteFill} testID="SheetMoving" />}
    </View>
  );
}

const points = (size: unknown) => (typeof size === 'number' ? size : 0);

/** A floating sheet floats higher. One that stands on the foot of the window grows, and keeps its content clear. */
const aboveBar = (container: ViewStyle, bar: number): ViewStyle => {
  if (!bar) return container;
  const { height, marginBottom, paddingBottom, paddingVertical, padding } = container;
  if (marginBottom || !points(height)) return { ...container, marginBottom: points(marginBottom) + bar };
  return {
    ...container,
    height: points(height) + bar,
    paddingBottom: points(paddingBottom ?? paddingVertical ?? padding) + bar,
  };
};

/** Who cannot drag hears a button. A touch is no press of it: most touches here are drags. */
const spokenHandle = (onPress: () => void) =>
  ({
    accessible: true,
    accessibilityRole: 'button',
    accessibilityLabel: strings('error_close'),
    ...(Platform.OS === 'web'
      ? { onClick: ({ detail }: { detail: number }) => detail === 0 && onPress() }
      : {
          accessibilityActions: [{ name: 'activate' }],
          onAccessibilityAction: onPress,
          // An iPhone tells of a double tap only so.
          onAccessibilityTap: onPress,
        }),
  }) as ViewProps;

const styles = StyleSheet.create({
  layer: { flex: 1 },
  foot: { justifyContent: 'flex-end' },
  yielding: { flexShrink: 1 },
  sheet: { width: '100%', overflow: 'hidden', backgroundColor: COLOR_WHITE },
  handleArea: { width: '100%', alignItems: 'center' },
  handle: { width: 35, height: 5, margin: 10, borderRadius: 5, backgroundColor: '#ccc' },
});
