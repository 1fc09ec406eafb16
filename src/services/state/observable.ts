/** A value beside the store. Views follow it with `useSyncExternalStore`. */
export const observable = <Value>(initial: Value) => {
  let value = initial;
  const listeners = new Set<() => void>();
  return {
    get: () => value,
    set: (changed: Value) => {
      value = changed;
      listeners.forEach(listener => listener());
    },
    /** Calls back at every change, until the returned function is called. */
    subscribe: (listener: () => void) => {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
  };
};
