import { useSyncExternalStore } from 'react';
import type { RestoredNavigationState } from '@/features/session/restoreNavigation';

type StartUpView = {
  /** The screens may appear. */
  isReady: boolean;
  /** The stack of an interrupted journey. */
  restored?: RestoredNavigationState;
  isDialogVisible: boolean;
};

let view: StartUpView = { isReady: false, isDialogVisible: false };
const listeners = new Set<() => void>();

export const showStartUp = (change: Partial<StartUpView>) => {
  view = { ...view, ...change };
  listeners.forEach(listener => listener());
};

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
};

export const getStartUpView = () => view;
export const useStartUpView = () => useSyncExternalStore(subscribe, getStartUpView);
