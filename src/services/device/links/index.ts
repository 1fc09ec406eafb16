import AsyncStorage from '@react-native-async-storage/async-storage';
import { Linking } from 'react-native';
import { wasRestarted } from '../restartMark';
import type { Links } from './types';

const KEPT = 'KEPT_LINK';

let isTaken = false;
let isFirstWindow = true;

export const keepLink: Links['keepLink'] = link => AsyncStorage.setItem(KEPT, link);

const takeKeptLink = async () => {
  const link = await AsyncStorage.getItem(KEPT);
  if (link) await AsyncStorage.removeItem(KEPT);
  return link;
};

export const takeOpeningLink: Links['takeOpeningLink'] = async () => {
  if (isTaken) return null;
  isTaken = true;
  // After a restart the phone tells once more of the link that it told before.
  if (isFirstWindow && (await wasRestarted())) return takeKeptLink();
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
