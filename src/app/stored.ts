import type { Reducer } from 'redux';
import { getStoredState, persistReducer, type PersistConfig, type PersistedState } from 'redux-persist';
import { reportBug } from '@/services/bugs';
import type { TextStore } from '@/services/storage/inOrder';

/** Turns what the build before a change has stored into what the slice holds since. */
export type Step = (former: any) => any;

type Options<State> = {
  /** Otherwise all are stored. */
  fields?: (keyof State)[];
  /** The oldest first. Phones have stored how many there were, so none is ever changed or taken away. */
  steps?: Step[];
};

/**
 * What can't be read stays where it is until the slice holds something else than at the start: the next start or the
 * next build may read it.
 */
const keepUnread = (storage: TextStore) => {
  let isUnread = false;
  let empty: string | undefined;

  return {
    noteFailure: () => void (isUnread = true),
    storage: {
      ...storage,
      async setItem(name: string, text: string) {
        // After a failure this comes at once.
        if (isUnread) empty ??= text;
        if (isUnread && text === empty) return;
        isUnread = false;
        await storage.setItem(name, text);
      },
    },
  };
};

/** A slice that outlives the run. */
export const stored = <State>(
  slice: Reducer<State, any>,
  key: string,
  device: TextStore,
  { fields, steps = [] }: Options<State> = {},
) => {
  const { storage, noteFailure } = keepUnread(device);

  const read = async (config: PersistConfig<State>): Promise<PersistedState> => {
    try {
      const found = (await getStoredState(config)) as PersistedState;
      if (!found) return undefined;
      const taken = (found._persist?.version ?? -1) + 1;
      if (taken > steps.length) throw new Error('A newer build has stored it');
      return steps.slice(taken).reduce((former, step) => step(former), found);
    } catch (failure) {
      noteFailure();
      reportBug(failure, key);
      return undefined;
    }
  };

  const config = {
    key,
    storage,
    whitelist: fields as string[] | undefined,
    timeout: 0,
    version: steps.length - 1,
    getStoredState: read,
  };
  return persistReducer<State>(config, slice) as unknown as Reducer<State, any>;
};
