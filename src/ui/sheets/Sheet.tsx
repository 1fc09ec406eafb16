import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { COLOR_WHITE } from '@/theme/colors';
import { Dialog } from '../dialogs/Dialog';
import { useOnChange } from '../hooks/timing';
import { SheetLayer } from './SheetLayer';

export type SheetHandle = {
  /** Does nothing on an open sheet. The argument reaches `onOpen`. */
  open: (argument?: unknown) => void;
  /** Does nothing on a closed sheet. The argument reaches `onClose`. */
  close: (argument?: unknown) => void;
};

export type SheetProps = {
  ref?: Ref<SheetHandle>;
  children?: ReactNode;
  /** What it is about. Browsers say it when the sheet opens, phones read the sheet itself. */
  name?: string;
  /** Points, with the handle area. */
  height?: number;
  /** Milliseconds. */
  openDuration?: number;
  closeDuration?: number;
  /** Height at which the closing animation ends. */
  minClosingHeight?: number;
  /** "fade" also fades the sheet itself in and out while it slides. */
  animationType?: 'none' | 'slide' | 'fade';
  /** Shows the handle area; a downward drag closes the sheet. */
  closeOnDragDown?: boolean;
  /** The drag counts only on the handle area: for sheets whose content scrolls. */
  dragFromTopOnly?: boolean;
  closeOnPressMask?: boolean;
  closeOnPressBack?: boolean;
  keyboardAvoidingViewEnabled?: boolean;
  customStyles?: {
    container?: StyleProp<ViewStyle>;
    /** The backdrop. */
    wrapper?: StyleProp<ViewStyle>;
    draggableIcon?: StyleProp<ViewStyle>;
  };
  onOpen?: (argument?: any) => void;
  /** As it begins to leave, whatever closes it. */
  onClosing?: () => void;
  /** Once for each opening, when the sheet has gone, whatever closed it. */
  onClose?: (argument?: any) => void;
  /** Drawn over the sheet. */
  overlay?: ReactNode;
};

/** "closing" lasts until nothing of the sheet is left. */
type Phase = 'closed' | 'open' | 'closing';

/** The bottom sheet under every sheet of the app. It stands closed in its screen and is opened through its handle. */
export function Sheet({ ref, ...props }: SheetProps) {
  const { name, closeOnPressBack = true, onOpen, onClosing, onClose } = props;
  const { marginBottom, backgroundColor = COLOR_WHITE } =
    StyleSheet.flatten(props.customStyles?.container) ?? {};
  const [drawnPhase, drawPhase] = useState<Phase>('closed');
  // Calls in one turn must see each other, before any drawing.
  const phase = useRef<Phase>('closed');
  const isWantedAgain = useRef(false);
  const isOpeningTold = useRef(false);
  const argument = useRef<unknown>(undefined);

  const enter = (next: Phase) => {
    phase.current = next;
    drawPhase(next);
  };

  const open = (openArgument?: unknown) => {
    if (phase.current === 'open') return;
    isWantedAgain.current = phase.current === 'closing';
    if (isWantedAgain.current) return;
    isOpeningTold.current = false;
    argument.current = openArgument;
    enter('open');
  };

  const close = (closeArgument?: unknown) => {
    isWantedAgain.current = false;
    if (phase.current !== 'open') return;
    argument.current = closeArgument;
    enter('closing');
  };

  const tellOpening = () => {
    if (isOpeningTold.current) return;
    isOpeningTold.current = true;
    onOpen?.(argument.current);
  };

  const finish = () => {
    if (phase.current !== 'closing') return;
    enter('closed');
    onClose?.(argument.current);
    if (isWantedAgain.current) open();
  };

  useOnChange(drawnPhase, now => now === 'closing' && onClosing?.());

  // eslint-disable-next-line react-hooks/exhaustive-deps -- Both work on references alone, and screens keep the handle.
  useImperativeHandle(ref, () => ({ open, close }), []);

  return (
    <Dialog
      visible={drawnPhase === 'open'}
      name={name}
      // A sheet with a margin floats above the lower bar.
      foot={marginBottom ? undefined : backgroundColor}
      onRequestClose={() => closeOnPressBack && close()}
      onGone={finish}
    >
      {leaving => <SheetLayer {...props} {...leaving} onDrawn={tellOpening} onLeaveAsked={() => close()} />}
    </Dialog>
  );
}
