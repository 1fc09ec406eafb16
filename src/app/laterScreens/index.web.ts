import { useEffect, useSyncExternalStore } from 'react';
import { untilFetched } from '@/services/untilFetched';
import type { Screens } from '@/services/state/feature';
import { observable } from '@/services/state/observable';
import type { LaterScreens } from './types';

const fetched = observable<Screens | undefined>(undefined);
let fetching: Promise<void> | undefined;

export const fetchLaterScreens: LaterScreens['fetchLaterScreens'] = () => {
  fetching ??= untilFetched(() => import('./all')).then(all => fetched.set(all.screens));
};

export const useLaterScreens: LaterScreens['useLaterScreens'] = () => {
  useEffect(fetchLaterScreens, []);
  return useSyncExternalStore(fetched.subscribe, fetched.get);
};
