import type { ReactNode, Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { MODAL_OPEN_AND_CLOSE_ANIMATION_DURATION } from '@/services/constants/app';
import { COLOR_WHITE } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { screenHeight } from '../screenHeight';
import { framedLook, type SheetStyles, withOwnStyles } from './looks';
import { Sheet, type SheetHandle } from './Sheet';

type Props = SheetStyles & {
  ref?: Ref<SheetHandle>;
  name?: string;
  /** Share of the full screen height. */
  heightRatio?: number;
  /** Points; wins over the ratio when it is not 0. */
  sheetHeight?: number;
  RenderComponent: () => ReactNode;
  /** For content that scrolls: only the handle drags the sheet. */
  shouldDragFromTop?: boolean;
  onClose?: () => void;
};

export function RatioBottomSheet({
  ref,
  name,
  heightRatio = 0,
  sheetHeight = 0,
  RenderComponent,
  shouldDragFromTop = false,
  onClose,
  ...ownStyles
}: Props) {
  const height = sheetHeight || screenHeight() * heightRatio;
  return (
    <Sheet
      ref={ref}
      name={name}
      height={height}
      openDuration={MODAL_OPEN_AND_CLOSE_ANIMATION_DURATION}
      closeDuration={MODAL_OPEN_AND_CLOSE_ANIMATION_DURATION}
      animationType="fade"
      closeOnDragDown
      dragFromTopOnly={shouldDragFromTop}
      customStyles={withOwnStyles(framedLook, ownStyles)}
      onClose={onClose}
    >
      <View style={[styles.content, { height: height - normalize(50) }]}>
        <Content render={RenderComponent} />
      </View>
    </Sheet>
  );
}

/** Screens write the content as a function in place, new at each redraw: as an element it would start anew each time. */
const Content = ({ render }: { render: () => ReactNode }) => render();

const styles = StyleSheet.create({
  content: { borderRadius: normalize(20), backgroundColor: COLOR_WHITE },
});
