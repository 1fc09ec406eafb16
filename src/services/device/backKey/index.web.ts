import { isPressTaken } from './handlers';

export { onBackKey } from './handlers';

/** Whoever presses twice or thrice at once must not leave the app before the page has returned from the first press. */
const ENTRIES = 3;

/**
 * In browsers Escape and the back button are the back key. Only the button leaves the app.
 *
 * The button can't be refused. It steps off an entry of our own instead, to which the page then returns.
 */
export const listenToBackKey = (otherwise: () => boolean) => {
  const listening = new AbortController();
  const { signal } = listening;
  /** How many entries of our own lie behind the page. */
  let place: number = history.state?.place ?? 0;
  /** Of the tab's history, when the app came and when the last entry was put. The first outlasts a reload. */
  const firstLength: number = history.state?.firstLength ?? history.length;
  let length = 0;

  const onKey = ({ key, repeat }: KeyboardEvent) => {
    if (key === 'Escape' && !repeat) isPressTaken(otherwise);
  };
  const putEntry = () => {
    history.pushState({ place: ++place, firstLength }, '');
    length = history.length;
  };
  const onPress = () => {
    if (place < ENTRIES || history.length !== length) putEntry();
  };
  const onStep = ({ state }: PopStateEvent) => {
    // A link has put an entry, too.
    if (!state) return history.replaceState({ place: ++place, firstLength }, '');
    const isBack = state.place < place;
    place = state.place;
    if (!isBack) return;
    if (isPressTaken(otherwise)) history.forward();
    // First to the oldest of our entries, past those of a bank, then out: a single step too far would lead nowhere in a
    // tab of its own.
    else history.go(place ? -Math.max(place, history.length - firstLength - 1) : -1);
  };

  history.replaceState({ place, firstLength }, '');
  // Text fields keep their keys to themselves, so these are heard on their way down.
  window.addEventListener('keydown', onKey, { signal, capture: true });
  // Browsers pass over entries that were put without a press, and over those on which nobody has pressed anything.
  window.addEventListener('click', onPress, { signal, capture: true });
  // A bank's page in a frame has put entries, too. They lead nowhere now, and in Safari to a new start: so one of our own
  // comes on top. A history that is full does not tell whether there are any.
  window.addEventListener('frameclosed', putEntry, { signal });
  window.addEventListener('popstate', onStep, { signal });
  return () => listening.abort();
};
