import type { ComponentType } from 'react';
import type { Reducer } from 'redux';
import type { RouteName } from '../routes';

type Feature<Slices> = {
  /** The feature's part of the application state, by slice key. */
  slices: Slices;
  /** Watcher tasks: they start with the store and run for the life of the app. */
  tasks?: (() => Generator)[];
};

/** What a feature hands to the app: its slices and tasks. All that they import is loaded at the start. */
export const defineFeature = <Slices extends Record<string, Reducer<any, any>>>(feature: Feature<Slices>) =>
  feature;

/**
 * A feature's screens by route name; the file of each runs when it is first opened. Where a route shows another screen
 * in the stack of the home tab, that one stands under `home/` and the name.
 */
export type Screens = Partial<Record<RouteName | `home/${RouteName}`, () => ComponentType<any>>>;
