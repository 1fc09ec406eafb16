import { persistStore } from 'redux-persist';
import { connectStore } from '@/services/state/handle';
import { createStore } from './createStore';

export const { store } = createStore();

/** Resolves once every stored slice is back. */
export const storedSlicesAreRestored = new Promise<void>(resolve => {
  const { flush } = persistStore(store, null, resolve);
  connectStore({ store, flush });
});
