import AsyncStorage from '@react-native-async-storage/async-storage';
import { logError } from '../logger';
import { persistedStateIsStored } from '../state/handle';

const MARK = 'RESTARTED';

const lastActs = [persistedStateIsStored];

/** Whoever holds something in memory alone puts it on the device here, before the scripts start afresh. */
export const beforeRestart = (act: () => Promise<void>) => {
  lastActs.push(act);
};

/** For whoever runs the app's scripts afresh: the next start finds the state as it is now, and the mark. */
export const prepareRestart = async () => {
  try {
    // Android's timers rest while the app is away, and with them the storing of what changes meanwhile.
    await Promise.all(lastActs.map(act => act().catch(logError)));
    await AsyncStorage.setItem(MARK, 'true');
  } catch (failure) {
    logError(failure);
  }
};

const takeMark = async () => {
  const mark = await AsyncStorage.getItem(MARK);
  if (mark) await AsyncStorage.removeItem(MARK);
  return Boolean(mark);
};

let mark: Promise<boolean> | undefined;

/** Whether the app itself began this run. Every start asks, so that no mark is left for a later one. */
export const wasRestarted = () => (mark ??= takeMark().catch(() => false));
