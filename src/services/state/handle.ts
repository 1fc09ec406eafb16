import type { Store, UnknownAction } from 'redux';
import type { AppState } from './appState';

type Connection = {
  store: Store;
  /** Ends when every persisted slice is on the device. */
  flush: () => Promise<unknown>;
};

let connection: Connection | undefined;

/** The app's store announces itself here, so that services reach it without importing it. */
export const connectStore = (created: Connection) => {
  connection = created;
};

const connected = () => {
  if (!connection) throw new Error('The store is not created yet.');
  return connection;
};

export const getState = (): AppState => connected().store.getState();

/** The action is in the slices when this returns, unless it is a request that is held while offline. */
export const dispatchAction = (action: UnknownAction): void => {
  connected().store.dispatch(action);
};

/** Resolves once the state fulfils the condition. */
export const stateFulfils = (condition: (state: AppState) => boolean) =>
  new Promise<void>(resolve => {
    const { store } = connected();
    if (condition(store.getState())) return resolve();
    const unsubscribe = store.subscribe(() => {
      if (!condition(store.getState())) return;
      unsubscribe();
      resolve();
    });
  });

export const persistedStateIsStored = () => connected().flush();
