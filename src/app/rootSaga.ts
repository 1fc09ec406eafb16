import { all, spawn } from 'redux-saga/effects';
import type { defineFeature } from '@/services/state/feature';
import { countFarewells } from '@/services/state/signOut';
import { features } from './features';
import { startUpWatcherSaga } from './startUp/tasks';

const tasks = Object.values<ReturnType<typeof defineFeature>>(features).flatMap(
  feature => feature.tasks ?? [],
);

/** Starts every feature's watcher task; they run for the life of the app. */
export function* rootSaga() {
  yield all([countFarewells, startUpWatcherSaga, ...tasks].map(task => spawn(task)));
}
