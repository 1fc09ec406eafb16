import { useSyncExternalStore } from 'react';
import type { RestoredNavigationState } from '@/features/session/state/restoreNavigation';
import { observable } from '@/services/state/observable';

type StartUpView = {
  /** The screens may appear. */
  isReady: boolean;
  /** The stack of an interrupted journey. */
  restored?: RestoredNavigationState;
  isDialogVisible: boolean;
};

const view = observable<StartUpView>({ isReady: false, isDialogVisible: false });

export const showStartUp = (change: Partial<StartUpView>) => view.set({ ...view.get(), ...change });
export const getStartUpView = view.get;
export const useStartUpView = () => useSyncExternalStore(view.subscribe, view.get);
