import { useEffect, useSyncExternalStore } from 'react';
import type { Screens } from '@/services/state/feature';
import { observable } from '@/services/state/observable';
import { untilFetched } from '@/services/untilFetched';
import { fetchUsualFaces } from '@/theme/faces';
import type { LaterScreens } from './types';

const fetched = observable<Screens | undefined>(undefined);
let fetching: Promise<void> | undefined;

export const fetchLaterScreens: LaterScreens['fetchLaterScreens'] = () => {
  fetching ??= Promise.all([untilFetched(() => import('./all')), fetchUsualFaces()]).then(([all]) =>
    fetched.set(all.screens),
  );
};

export const useLaterScreens: LaterScreens['useLaterScreens'] = () => {
  useEffect(fetchLaterScreens, []);
  return useSyncExternalStore(fetched.subscribe, fetched.get);
};
