import AsyncStorage from '@react-native-async-storage/async-storage';
import { logError } from '@/services/logger';

const KEY = 'restarted-for-direction';

/** Notes the direction for which the app is about to restart. True unless the last restart was for it too. */
export const noteRestartFor = async (isRightToLeft: boolean) => {
  const direction = isRightToLeft ? 'rtl' : 'ltr';
  try {
    const last = await AsyncStorage.getItem(KEY);
    await AsyncStorage.setItem(KEY, direction);
    return last !== direction;
  } catch (failure) {
    logError(failure);
    return false;
  }
};
