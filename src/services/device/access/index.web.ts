import type { AndroidPermission, Answer, Explanation } from './types';

export const androidApiLevel = 34;

/** Browsers ask by themselves when a page uses the camera. Few of them know contacts. */
export const askAndroid = async (
  permission: AndroidPermission,
  _explanation: Explanation,
): Promise<Answer> => (permission === 'READ_CONTACTS' && !('contacts' in navigator) ? 'denied' : 'granted');

/** A page can't open the browser's settings. */
export const openAppSettings = () => {};
