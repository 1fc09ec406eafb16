import { isPressTaken } from './handlers';

export { onBackKey } from './handlers';

/** The browser's back button can't be refused. It steps off an entry of our own instead, which is then put back. */
const putEntry = () => {
  if (history.state?.backKey === 'ready') return;
  history.replaceState({ backKey: 'pressed' }, '');
  history.pushState({ backKey: 'ready' }, '');
};

/** In browsers Escape and the back button are the back key. Only the button leaves the app. */
export const listenToBackKey = (otherwise: () => boolean) => {
  const listening = new AbortController();
  const { signal } = listening;

  const onKey = ({ key, repeat }: KeyboardEvent) => {
    if (key === 'Escape' && !repeat) isPressTaken(otherwise);
  };
  const onStep = ({ state }: PopStateEvent) => {
    if (state?.backKey !== 'pressed') return;
    if (isPressTaken(otherwise)) putEntry();
    else history.back();
  };

  putEntry();
  // Text fields keep their keys to themselves, so these are heard on their way down.
  window.addEventListener('keydown', onKey, { signal, capture: true });
  // After a link, or a step back that led nowhere, the page stands on another entry.
  window.addEventListener('pointerdown', putEntry, { signal, capture: true });
  window.addEventListener('popstate', onStep, { signal });
  return () => listening.abort();
};
