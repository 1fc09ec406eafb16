export type TextStore = {
  getItem: (key: string) => Promise<string | null>;
  setItem: (key: string, value: string) => Promise<void>;
  removeItem: (key: string) => Promise<void>;
};

/**
 * Starts an operation only when the ones before it have ended, so that a read sees every earlier write,
 * also those that nobody waited for, and the last write wins.
 */
export const inOrder = (store: TextStore): TextStore => {
  let last: Promise<unknown> = Promise.resolve();
  const next = <Result>(operation: () => Promise<Result>) => {
    const result = last.then(operation);
    last = result.catch(() => {});
    return result;
  };
  return {
    getItem: key => next(() => store.getItem(key)),
    setItem: (key, value) => next(() => store.setItem(key, value)),
    removeItem: key => next(() => store.removeItem(key)),
  };
};
