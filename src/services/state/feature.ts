import type { ComponentType } from 'react';
import type { Reducer } from 'redux';
import type { RouteName } from '../routes';

type Feature<Slices> = {
  /** The feature's part of the application state, by slice key. */
  slices: Slices;
  /** Watcher tasks: they start with the store and run for the life of the app. */
  tasks?: (() => Generator)[];
  /** Screens by route name; each is loaded when it is first opened. */
  screens?: Partial<Record<RouteName, () => ComponentType<any>>>;
};

/** What a feature hands to the app: its slices, tasks and screens. */
export const defineFeature = <Slices extends Record<string, Reducer<any, any>>>(feature: Feature<Slices>) =>
  feature;
