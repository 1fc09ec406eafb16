import NetInfo from '@react-native-community/netinfo';
import type { Middleware, UnknownAction } from 'redux';
import { createStore } from '@/app/createStore';
import { rootReducer } from '@/app/rootReducer';
import type { AppState } from '@/services/state/appState';
import { connectStore } from '@/services/state/handle';

export { dropHeldRequests } from '@/app/heldRequests';

type Listener = (state: { isConnected: boolean }) => void;
const listeners = new Set<Listener>();
const device = { isConnected: true };

/** The device tells that its connection is lost or back. */
export const setOnline = (isConnected: boolean) => {
  device.isConnected = isConnected;
  [...listeners].forEach(listener => listener({ isConnected }));
};

const playNetwork = () => {
  listeners.clear();
  device.isConnected = true;
  (NetInfo.fetch as jest.Mock).mockImplementation(async () => ({ ...device }));
  (NetInfo.addEventListener as jest.Mock).mockImplementation((listener: Listener) => {
    listeners.add(listener);
    listener({ ...device });
    return () => listeners.delete(listener);
  });
};

type Fields = { [Key in keyof AppState]?: Partial<AppState[Key]> };

/** `startStore(signedIn)` begins with a subscriber. */
export const signedIn: Fields = {
  authReducer: {
    loginData: { access_token: 'a', expires_in: 300, refresh_token: 'r', refresh_expires_in: 0 },
  },
};

/** Starts the app's own store, guard and tasks, online and with nothing stored. `actions` lists what reached the slices. */
export const startStore = (fields: Fields = {}) => {
  playNetwork();
  const state = { ...rootReducer(undefined, { type: 'START' }) };
  for (const key of Object.keys(fields) as (keyof AppState)[]) {
    Object.assign(state, { [key]: { ...state[key], ...fields[key] } });
  }

  const actions: UnknownAction[] = [];
  const note: Middleware = () => next => action => {
    actions.push(action as UnknownAction);
    return next(action);
  };
  const { store, tasks } = createStore(state, note);
  connectStore({ store, flush: async () => {} });
  return { ...store, actions, run: tasks.run };
};
