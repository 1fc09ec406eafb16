import AsyncStorage from '@react-native-async-storage/async-storage';
import { logError } from '../logger';

const MARK = 'RESTARTED';

/** For whoever runs the app's scripts afresh: the next start finds the mark. */
export const leaveRestartMark = () => AsyncStorage.setItem(MARK, 'true').catch(logError);

const takeMark = async () => {
  const mark = await AsyncStorage.getItem(MARK);
  if (mark) await AsyncStorage.removeItem(MARK);
  return Boolean(mark);
};

let mark: Promise<boolean> | undefined;

/** Whether the app itself began this run. Every start asks, so that no mark is left for a later one. */
export const wasRestarted = () => (mark ??= takeMark().catch(() => false));
