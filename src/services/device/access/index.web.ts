import type { AndroidPermission, Answer, Explanation } from './types';

export const androidApiLevel = 34;

/** Browsers ask by themselves when a page uses the camera. A contact is handed over by the user. */
export const askAndroid = async (
  _permission: AndroidPermission,
  _explanation: Explanation,
): Promise<Answer> => 'granted';

/** A page can't open the browser's settings. */
export const openAppSettings = () => {};
