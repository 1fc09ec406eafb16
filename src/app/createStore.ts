import { configureStore, type Middleware, Tuple } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';
import { internetMiddleware } from './offlineGuard';
import { rootReducer, type RootState } from './rootReducer';
import { rootSaga } from './rootSaga';

/** The slices behind the offline guard, with every watcher running. */
export const createStore = (preloadedState?: RootState, ...observers: Middleware[]) => {
  const tasks = createSagaMiddleware();
  const store = configureStore({
    reducer: rootReducer,
    preloadedState,
    middleware: () => new Tuple(internetMiddleware, ...observers, tasks),
    devTools: false,
  });
  tasks.run(rootSaga);
  return { store, tasks };
};
