import { configureStore } from '@reduxjs/toolkit';
import { FLUSH, persistStore } from 'redux-persist';
import createSagaMiddleware from 'redux-saga';
import { connectStore, stateFulfils } from '@/services/state/handle';
import { internetMiddleware } from './offlineGuard';
import { rootReducer, storedSliceKeys } from './rootReducer';
import { rootSaga } from './rootSaga';

const tasks = createSagaMiddleware();

export const store = configureStore({
  reducer: rootReducer,
  middleware: () => [internetMiddleware, tasks] as any,
  devTools: false,
});

persistStore(store);

/** The persistence layer's own flush does not wait for its action, which passes the offline guard first. */
const flush = () =>
  new Promise<unknown>(resolve => {
    const writing: unknown[] = [];
    const result = (written: unknown) => {
      if (writing.push(written) === storedSliceKeys.length) resolve(Promise.all(writing));
    };
    store.dispatch({ type: FLUSH, result });
  });

connectStore({ store, flush });
tasks.run(rootSaga);

/**
 * Resolves once every stored slice is back. The persistence layer reports earlier:
 * its actions, too, pass the offline guard and reach the slices later.
 */
export const storedSlicesAreRestored = () =>
  stateFulfils(state =>
    storedSliceKeys.every(key => (state[key] as { _persist?: { rehydrated: boolean } })._persist?.rehydrated),
  );
