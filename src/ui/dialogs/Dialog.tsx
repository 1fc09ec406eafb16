import { NavigationContext } from '@react-navigation/native';
import {
  createContext,
  type ReactNode,
  use,
  useCallback,
  useEffect,
  useId,
  useLayoutEffect,
  useSyncExternalStore,
} from 'react';
import { Modal, Platform, StyleSheet, View } from 'react-native';
import { onBackKey } from '@/services/device/backKey';
import { openAlerts } from '@/services/device/openAlerts';
import { GestureRoot } from '../gestures';
import { useOnChange } from '../hooks/timing';
import { outOfReach } from '../outOfReach';
import { type DialogKind, gate } from './gate';

type Props = {
  visible?: boolean;
  /** Fills the window, bars included, on a clear ground. */
  children?: ReactNode;
  /** What it is about, for screen readers. */
  name?: string;
  animationType?: 'none' | 'fade' | 'slide';
  /** The back key. Without this the key does nothing while the dialog shows. */
  onRequestClose?: () => void;
  /** After `visible` has ended, when nothing of the dialog is left. */
  onGone?: () => void;
  kind?: DialogKind;
  testID?: string;
};

export const IsInDialog = createContext(false);
const ShowsCovered = createContext(false);

/** The dialogs in here show even while another screen covers their own. */
export const EvenIfCovered = ({ children }: { children: ReactNode }) => (
  <ShowsCovered value>{children}</ShowsCovered>
);

/** Whatever lies over the screens. It shows in its turn, and only while its screen is in front. */
export function Dialog({ visible = true, kind = 'dialog', ...props }: Props) {
  const { children, name, testID, onRequestClose, onGone } = props;
  const id = useId();
  const isInner = use(IsInDialog);
  const showsCovered = use(ShowsCovered);
  const isWanted = (useIsInFront() || showsCovered) && visible;
  const turn = useSyncExternalStore(gate.subscribe, () => gate.turnOf(id));
  const phase = turn?.phase;

  useLayoutEffect(() => {
    if (!isWanted) return gate.withdraw(id);
    const layer = (
      <View role="dialog" aria-modal aria-label={name} testID={testID} style={styles.fill}>
        {children}
      </View>
    );
    gate.ask({ id, kind, isInner, layer, onBack: onRequestClose });
  });
  useLayoutEffect(() => () => leaveForGood(id), [id]);

  useOnChange(visible || !!phase, isAround => isAround || onGone?.());

  useEffect(() => {
    if (!tellsOfWindows && phase && phase !== 'there') gate.reached(id, phase);
  }, [id, phase]);

  if (!turn) return null;
  return (
    <Modal
      key={turn.number}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      visible={phase !== 'going'}
      animationType={props.animationType}
      aria-label={name}
      testID={testID}
      onShow={() => gate.reached(id, 'coming')}
      onDismiss={() => gate.reached(id, 'going')}
      // A browser's Escape comes as the back key, and would count twice.
      onRequestClose={Platform.OS === 'web' ? undefined : gate.goBack}
    >
      <Layers>{children}</Layers>
    </Modal>
  );
}

/** Only an iPhone takes its time over a window. Elsewhere it has come or gone with the drawing. */
const tellsOfWindows = Platform.OS === 'ios';

function leaveForGood(id: string) {
  gate.withdraw(id);
  if (tellsOfWindows) return;
  gate.reached(id, 'coming');
  gate.reached(id, 'going');
}

/** What stands outside every screen is always in front. */
function useIsInFront() {
  const navigation = use(NavigationContext);
  const subscribe = useCallback(
    (listener: () => void) => {
      const stops = [navigation?.addListener('focus', listener), navigation?.addListener('blur', listener)];
      return () => stops.forEach(stop => stop?.());
    },
    [navigation],
  );
  return useSyncExternalStore(subscribe, () => navigation?.isFocused() ?? true);
}

/** Whether the user can reach what stands on the screen itself. */
export function useIsUncovered() {
  const hasDialog = useSyncExternalStore(gate.subscribe, gate.isHeld);
  const hasAlert = useSyncExternalStore(openAlerts.subscribe, openAlerts.get) > 0;
  return useIsInFront() && !hasDialog && !hasAlert;
}

const takeBackKey = () => {
  gate.goBack();
  return true;
};

/** The dialog that holds the window, and those that lie over it. Only the uppermost can be reached. */
function Layers({ children }: { children: ReactNode }) {
  const layers = [{ id: 'holder', layer: children }, ...useSyncExternalStore(gate.subscribe, gate.layers)];
  useEffect(() => onBackKey(takeBackKey, { isDialog: true }), []);

  return (
    <IsInDialog value>
      <GestureRoot style={styles.fill}>
        {layers.map(({ id, layer }, index) => (
          <View
            key={id}
            collapsable={false}
            style={StyleSheet.absoluteFill}
            {...(index < layers.length - 1 && outOfReach)}
          >
            {layer}
          </View>
        ))}
      </GestureRoot>
    </IsInDialog>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
