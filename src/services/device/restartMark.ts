import AsyncStorage from '@react-native-async-storage/async-storage';
import { logError } from '../logger';
import { persistedStateIsStored } from '../state/handle';

const MARK = 'RESTARTED';

const lastActs = [persistedStateIsStored];

/** Whoever holds something in memory alone puts it on the device here, before the scripts start afresh. */
export const beforeRestart = (act: () => Promise<void>) => {
  lastActs.push(act);
};

/** For whoever runs the app's scripts afresh: the next start finds the state as it is now, and the mark with its link. */
export const prepareRestart = async (link?: string) => {
  try {
    // Android's timers rest while the app is away, and with them the storing of what changes meanwhile.
    await Promise.all(lastActs.map(act => act().catch(logError)));
    await AsyncStorage.setItem(MARK, JSON.stringify({ link }));
  } catch (failure) {
    logError(failure);
  }
};

type Restart = { link?: string };

const takeMark = async (): Promise<Restart | null> => {
  const mark = await AsyncStorage.getItem(MARK);
  if (mark) await AsyncStorage.removeItem(MARK);
  return mark && JSON.parse(mark);
};

let restart: Promise<Restart | null> | undefined;

/** How the app itself began this run, if it did. Every start asks, so that no mark is left for a later one. */
export const getRestart = () => (restart ??= takeMark().catch(() => null));
