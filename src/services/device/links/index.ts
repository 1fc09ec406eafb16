import { Linking } from 'react-native';
import type { Links } from './types';

let isTaken = false;

export const takeOpeningLink: Links['takeOpeningLink'] = async () => {
  if (isTaken) return null;
  isTaken = true;
  return Linking.getInitialURL();
};

export const listenToLinks: Links['listenToLinks'] = onLink => {
  const subscription = Linking.addEventListener('url', ({ url }) => onLink(url));
  return () => subscription.remove();
};
