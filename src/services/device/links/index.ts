import { Linking } from 'react-native';
import { getRestart } from '../restartMark';
import type { Links } from './types';

let isTaken = false;
let isFirstWindow = true;

export const takeOpeningLink: Links['takeOpeningLink'] = async () => {
  if (isTaken) return null;
  isTaken = true;
  // After a restart the phone tells once more of the link that it told before.
  const restart = isFirstWindow && (await getRestart());
  if (restart) return restart.link ?? null;
  return (await Linking.getInitialURL()) ?? null;
};

export const expectOpeningLink: Links['expectOpeningLink'] = () => {
  isTaken = false;
  isFirstWindow = false;
};

export const listenToLinks: Links['listenToLinks'] = onLink => {
  const subscription = Linking.addEventListener('url', ({ url }) => onLink(url));
  return () => subscription.remove();
};
