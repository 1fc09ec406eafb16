import { useEffect, useRef } from 'react';

/** Reacts to each change of a value, and not to the value found at first. */
export function useOnChange<Value>(value: Value, react: (value: Value, before: Value) => void) {
  const last = useRef(value);
  useEffect(() => {
    const before = last.current;
    if (Object.is(before, value)) return;
    last.current = value;
    react(value, before);
  });
}

/** A step that comes a little later, unless the screen has gone by then. */
export function useLater() {
  const timers = useRef(new Set<ReturnType<typeof setTimeout>>());
  useEffect(() => {
    const waiting = timers.current;
    return () => waiting.forEach(clearTimeout);
  }, []);
  return (step: () => void, milliseconds: number) => {
    timers.current.add(setTimeout(step, milliseconds));
  };
}
