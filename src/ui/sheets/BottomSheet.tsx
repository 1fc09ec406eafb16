import { memo, type ReactNode, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, useWindowDimensions, View } from 'react-native';
import { MODAL_OPEN_AND_CLOSE_ANIMATION_DURATION } from '@/services/constants/app';
import { normalize } from '@/theme/sizes';
import { GestureScrollView } from '../gestures';
import { floatingLook } from './looks';
import { Sheet, type SheetProps } from './Sheet';

export type BottomSheetProps = Pick<SheetProps, 'ref' | 'name' | 'onOpen' | 'onClose'> & {
  children?: ReactNode;
};

/**
 * A sheet as high as its content, up to 90 % of the window.
 * It measures the content once, out of sight. Until then its handle is empty.
 */
export const BottomSheet = memo(function BottomSheet({
  ref,
  name,
  children,
  onOpen,
  onClose,
}: BottomSheetProps) {
  const [contentHeight, setContentHeight] = useState<number>();
  const limit = useWindowDimensions().height * 0.9;

  if (contentHeight === undefined) {
    // In a browser, a covered screen has no size yet.
    const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
      layout.height > 0 && setContentHeight(layout.height);
    return (
      <View
        aria-hidden
        importantForAccessibility="no-hide-descendants"
        pointerEvents="none"
        style={[floatingLook.container, styles.outOfSight]}
        onLayout={measure}
      >
        {children}
      </View>
    );
  }

  const height = Math.min(contentHeight + normalize(20), limit);
  return (
    <Sheet
      ref={ref}
      name={name}
      height={height}
      openDuration={MODAL_OPEN_AND_CLOSE_ANIMATION_DURATION}
      closeDuration={MODAL_OPEN_AND_CLOSE_ANIMATION_DURATION}
      closeOnDragDown
      dragFromTopOnly
      customStyles={floatingLook}
      onOpen={onOpen}
      onClose={onClose}
    >
      {/* Content that fits stands still. It may cease to fit: under the keyboard, or with a longer message. */}
      <GestureScrollView
        showsVerticalScrollIndicator={false}
        alwaysBounceVertical={false}
        keyboardShouldPersistTaps="handled"
      >
        {children}
      </GestureScrollView>
    </Sheet>
  );
});

const styles = StyleSheet.create({
  outOfSight: { position: 'absolute', bottom: -2000, opacity: 0 },
});
