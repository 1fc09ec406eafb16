import { memo, type ReactNode, useImperativeHandle, useRef, useState } from 'react';
import { type LayoutChangeEvent, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { MODAL_OPEN_AND_CLOSE_ANIMATION_DURATION } from '@/services/constants/app';
import { normalize } from '@/theme/sizes';
import { useOnChange } from '../hooks/timing';
import { floatingLook } from './looks';
import { Sheet, type SheetHandle, type SheetProps } from './Sheet';

export type BottomSheetProps = Pick<SheetProps, 'ref' | 'name' | 'onOpen' | 'onClose'> & {
  children?: ReactNode;
};

/**
 * A sheet as high as its content, up to 90 % of the window.
 * It measures the content once, out of sight. An opening that comes before that waits for it.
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

  const sheet = useRef<SheetHandle>(null);
  const earlyCalls = useRef<((sheet: SheetHandle) => void)[]>([]);
  useImperativeHandle(ref, () => {
    const pass = (method: keyof SheetHandle) => (argument?: unknown) => {
      if (sheet.current) sheet.current[method](argument);
      else earlyCalls.current.push(measured => measured[method](argument));
    };
    return { open: pass('open'), close: pass('close') };
  }, []);
  useOnChange(contentHeight, () => earlyCalls.current.splice(0).forEach(call => call(sheet.current!)));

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
      ref={sheet}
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
      <ScrollView
        showsVerticalScrollIndicator={false}
        alwaysBounceVertical={false}
        keyboardShouldPersistTaps="handled"
      >
        {children}
      </ScrollView>
    </Sheet>
  );
});

const styles = StyleSheet.create({
  outOfSight: { position: 'absolute', bottom: -2000, opacity: 0 },
});
