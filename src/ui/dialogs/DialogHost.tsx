import { type ReactNode, useEffect, useLayoutEffect, useRef, useSyncExternalStore } from 'react';
import { Platform, StyleSheet, View, type ViewInstance, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { onBackKey } from '@/services/device/backKey';
import { outOfReach } from '../outOfReach';
import { WindowInsets } from '../windowInsets';
import { IsInDialog } from './Dialog';
import { layers } from './layers';
import { takeFocus } from './takeFocus';

const takeBackKey = () => {
  layers.get().at(-1)?.onBack?.();
  return true;
};

/** The whole app, and the open dialogs over it. Only the uppermost can be reached. */
export function DialogHost({ children }: { children: ReactNode }) {
  const open = useSyncExternalStore(layers.subscribe, layers.get);
  const isAnyOpen = open.length > 0;
  useEffect(() => (isAnyOpen ? onBackKey(takeBackKey, { isDialog: true }) : undefined), [isAnyOpen]);

  return (
    <WindowInsets value={useSafeAreaInsets()}>
      <View collapsable={false} style={styles.app} {...(isAnyOpen && outOfReach)}>
        {children}
      </View>
      <IsInDialog value>
        {open.map(({ id, node }, index) => (
          <Layer key={id} isCovered={index < open.length - 1}>
            {node}
          </Layer>
        ))}
      </IsInDialog>
    </WindowInsets>
  );
}

function Layer({ isCovered, children }: { isCovered: boolean; children: ReactNode }) {
  const view = useRef<ViewInstance>(null);
  const giveBack = useRef(() => {});
  useLayoutEffect(() => {
    giveBack.current = takeFocus(view.current!);
  }, []);
  // Not before what lay under it can be reached again.
  useEffect(() => () => giveBack.current(), []);

  return (
    <View
      ref={view}
      collapsable={false}
      style={[StyleSheet.absoluteFill, fixed]}
      {...(isCovered && outOfReach)}
    >
      {children}
    </View>
  );
}

// A browser scrolls the page to a field that has the focus, even to one of a sheet that is still below it.
const fixed = Platform.select({ web: { position: 'fixed' } as unknown as ViewStyle });

const styles = StyleSheet.create({ app: { flex: 1 } });
