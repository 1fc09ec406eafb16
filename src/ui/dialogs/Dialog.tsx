import { NavigationContext } from '@react-navigation/native';
import {
  type ReactNode,
  use,
  useCallback,
  useEffect,
  useId,
  useLayoutEffect,
  useState,
  useSyncExternalStore,
} from 'react';
import type { ColorValue } from 'react-native';
import { openAlerts } from '@/services/device/openAlerts';
import { handedOn, IsInDialog, ShowsCovered } from './contexts';
import { type DialogKind, lay, layers, takeAway } from './layers';
import { type Leaving, Motion } from './Motion';
import { Thrower } from './Thrower';

type Props = {
  visible?: boolean;
  /** They fill the window, bars included, on a clear ground. A function moves itself, and says when it has left. */
  children?: ReactNode | ((leaving: Leaving) => ReactNode);
  /** What it is about, for screen readers. */
  name?: string;
  /** How it comes, and how it leaves. */
  animationType?: 'none' | 'fade' | 'slide';
  /** The back key. Without this the key does nothing while the dialog shows. */
  onRequestClose?: () => void;
  /** Whenever it is drawn closed, and nothing of it is left. */
  onGone?: () => void;
  kind?: DialogKind;
  /** The colour of a page that hides the bars, so that time and battery can be read on it, and Android's buttons seen. */
  ground?: ColorValue;
  /** The colour of what hides only the lower bar, such as a sheet. */
  foot?: ColorValue;
  testID?: string;
};

/** The dialogs in here show even while another screen covers their own. */
export const EvenIfCovered = ({ children }: { children: ReactNode }) => (
  <ShowsCovered value>{children}</ShowsCovered>
);

/** Whatever lies over the screens. It shows in its turn, only while its screen is in front, and in the `DialogHost`. */
export function Dialog({ visible = true, animationType = 'none', kind = 'dialog', ...props }: Props) {
  const { children, ground, foot = ground, name, testID, onRequestClose, onGone } = props;
  const id = useId();
  const isInner = use(IsInDialog);
  const surroundings = handedOn.map(context => use(context));
  const canShow = useIsInFront() || use(ShowsCovered);
  const isThere = useSyncExternalStore(layers.subscribe, () => layers.get().some(layer => layer.id === id));
  const movesItself = typeof children === 'function';
  const isLeaving = !visible && isThere && (movesItself || animationType !== 'none');
  const [failure, setFailure] = useState<{ error: unknown }>();

  useLayoutEffect(() => {
    if (!canShow || !(visible || isLeaving)) return takeAway(id);
    const leaving = { isLeaving, onLeft: () => takeAway(id) };
    const content = movesItself ? children(leaving) : children;
    const moved = animationType !== 'none' && (
      <Motion {...leaving} kind={animationType}>
        {content}
      </Motion>
    );
    const node = handedOn.reduce(
      (inside, Context, index) => <Context value={surroundings[index]}>{inside}</Context>,
      <Thrower onError={error => setFailure({ error })}>{moved || content}</Thrower>,
    );
    lay({ id, kind, isInner, isLeaving, ground, foot, name, testID, node, onBack: onRequestClose });
  });
  useLayoutEffect(() => () => takeAway(id), [id]);
  useEffect(() => {
    if (!visible && !isThere) onGone?.();
  });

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
