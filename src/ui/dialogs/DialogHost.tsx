import { type ReactNode, useEffect, useSyncExternalStore } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { onBackKey } from '@/services/device/backKey';
import { WindowInsets } from '../windowInsets';
import { IsInDialog } from './contexts';
import { layers } from './layers';
import { Level } from './Level';

const takeBackKey = () => {
  const top = layers.get().at(-1);
  if (!top?.isLeaving) top?.onBack?.();
  return true;
};

/** The whole app, and the open dialogs over it. Only the uppermost can be reached. */
export function DialogHost({ children }: { children: ReactNode }) {
  const open = useSyncExternalStore(layers.subscribe, layers.get);
  const isAnyOpen = open.length > 0;
  useEffect(() => (isAnyOpen ? onBackKey(takeBackKey, { isDialog: true }) : undefined), [isAnyOpen]);

  return (
    <WindowInsets value={useSafeAreaInsets()}>
      <Level isReachable={!isAnyOpen}>{children}</Level>
      <IsInDialog value>
        {open.map(layer => (
          <Level
            key={layer.id}
            isReachable={layer === open.at(-1) && !layer.isLeaving}
            dialog={layer}
            onBack={takeBackKey}
          >
            {layer.node}
          </Level>
        ))}
      </IsInDialog>
    </WindowInsets>
  );
}
