import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import {
  createContext,
  type ReactNode,
  use,
  useCallback,
  useId,
  useLayoutEffect,
  useState,
  useSyncExternalStore,
} from 'react';
import { StyleSheet, View } from 'react-native';
import { openAlerts } from '@/services/device/openAlerts';
import { useOnChange } from '../hooks/timing';
import { Entrance } from './Entrance';
import { type DialogKind, lay, layers, takeAway } from './layers';
import { Thrower } from './Thrower';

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

/** Whatever lies over the screens. It shows in its turn, only while its screen is in front, and in the `DialogHost`. */
export function Dialog({ visible = true, kind = 'dialog', ...props }: Props) {
  const { children, name, testID, animationType, onRequestClose, onGone } = props;
  const id = useId();
  const navigation = use(NavigationContext);
  const route = use(NavigationRouteContext);
  const isInner = use(IsInDialog);
  const showsCovered = use(ShowsCovered);
  const isWanted = (useIsInFront() || showsCovered) && visible;
  const isThere = useSyncExternalStore(layers.subscribe, () => layers.get().some(layer => layer.id === id));
  const [failure, setFailure] = useState<{ error: unknown }>();

  useLayoutEffect(() => {
    if (!isWanted) return takeAway(id);
    // What the children find around them must be that of the place where they are written.
    const node = (
      <NavigationContext value={navigation}>
        <NavigationRouteContext value={route}>
          <ShowsCovered value={showsCovered}>
            <Thrower onError={error => setFailure({ error })}>
              <Entrance kind={animationType}>
                <View role="dialog" aria-modal aria-label={name} testID={testID} style={styles.fill}>
                  {children}
                </View>
              </Entrance>
            </Thrower>
          </ShowsCovered>
        </NavigationRouteContext>
      </NavigationContext>
    );
    lay({ id, kind, isInner, node, onBack: onRequestClose });
  });
  useLayoutEffect(() => () => takeAway(id), [id]);
  useOnChange(visible || isThere, isAround => isAround || onGone?.());

  if (failure) throw failure.error;
  return null;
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
  const hasDialog = useSyncExternalStore(layers.subscribe, () => layers.get().length > 0);
  const hasAlert = useSyncExternalStore(openAlerts.subscribe, openAlerts.get) > 0;
  return useIsInFront() && !hasDialog && !hasAlert;
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
