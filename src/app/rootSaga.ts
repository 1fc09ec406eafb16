import { all, spawn } from 'redux-saga/effects';
import type { defineFeature } from '@/services/state/feature';
import { countSignOuts } from '@/services/state/signOut';
import { features } from './features';
import { startUpWatcherSaga } from './startUp/tasks';

const tasks = Object.values<ReturnType<typeof defineFeature>>(features).flatMap(
  feature => feature.tasks ?? [],
);

/** Starts every feature's watcher task; they run for the life of the app. */
export function* rootSaga() {
  yield all([countSignOuts, startUpWatcherSaga, ...tasks].map(task => spawn(task)));
}
