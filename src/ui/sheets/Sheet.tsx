import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Modal, type StyleProp, type ViewStyle } from 'react-native';
import { isIos } from '@/services/device/platform';
import { SheetLayer, type SheetLayerHandle } from './SheetLayer';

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
  /** Once for each opening, when the sheet has gone, whatever closed it. */
  onClose?: (argument?: any) => void;
  /** Drawn over the sheet. */
  overlay?: ReactNode;
};

/** The bottom sheet under every sheet of the app. It stands closed in its screen and is opened through its handle. */
export function Sheet({ ref, ...props }: SheetProps) {
  const { name, closeOnPressBack = true, onOpen, onClose } = props;
  const [isShown, setIsShown] = useState(false);
  const [closings, setClosings] = useState(0);
  const layer = useRef<SheetLayerHandle>(null);
  const phase = useRef<'closed' | 'open' | 'closing'>('closed');
  const isWantedAgain = useRef(false);
  const argument = useRef<unknown>(undefined);

  const finish = () => {
    phase.current = 'closed';
    setIsShown(false);
    setClosings(count => count + 1);
  };

  const open = (openArgument?: unknown) => {
    isWantedAgain.current = phase.current === 'closing';
    if (phase.current !== 'closed') return;
    phase.current = 'open';
    argument.current = openArgument;
    setIsShown(true);
  };

  const close = (closeArgument?: unknown) => {
    isWantedAgain.current = false;
    if (phase.current !== 'open') return;
    phase.current = 'closing';
    argument.current = closeArgument;
    if (layer.current) layer.current.leave();
    else finish();
  };

  // After the drawing that took the layer away: a phone refuses to present the next dialog before.
  useEffect(() => {
    if (!closings) return;
    onClose?.(argument.current);
    if (isWantedAgain.current) open();
  }, [closings]);

  useImperativeHandle(ref, () => ({ open, close }), []);

  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      visible={isShown}
      aria-label={name}
      supportedOrientations={[
        'portrait',
        'portrait-upside-down',
        'landscape',
        'landscape-left',
        'landscape-right',
      ]}
      onRequestClose={() => closeOnPressBack && close()}
    >
      {isShown && (
        <SheetLayer
          keyboardAvoidingViewEnabled={isIos}
          {...props}
          ref={layer}
          onShown={() => onOpen?.(argument.current)}
          onLeaveAsked={close}
          onLeft={finish}
        />
      )}
    </Modal>
  );
}
