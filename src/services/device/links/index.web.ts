import type { Links } from './types';

/** In the browser a link stands behind the "#" of the app's own address: "#topup". It is followed once. */
const takeLink = () => {
  const { hash, pathname, search } = window.location;
  if (hash.length < 2) return null;
  window.history.replaceState(window.history.state, '', pathname + search);
  return hash.slice(1);
};

let isTaken = false;

export const takeOpeningLink: Links['takeOpeningLink'] = async () => {
  if (isTaken) return null;
  isTaken = true;
  return takeLink();
};

export const expectOpeningLink: Links['expectOpeningLink'] = () => {};

export const listenToLinks: Links['listenToLinks'] = onLink => {
  const listener = () => {
    const link = takeLink();
    if (link) onLink(link);
  };
  window.addEventListener('hashchange', listener);
  return () => window.removeEventListener('hashchange', listener);
};
