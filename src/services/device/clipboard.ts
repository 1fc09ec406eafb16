import { logError } from '../logger';

// The kit is loaded when it is first used, so that start-up does not pay for it.
const kit = () => require('expo-clipboard') as typeof import('expo-clipboard');

/** Empty when there is no text, and when the user does not let the app read it. */
export const readClipboard = () =>
  kit()
    .getStringAsync()
    .catch(() => '');

/** Whether the text is on the clipboard now. */
export const writeClipboard = (text: string) =>
  kit()
    .setStringAsync(text)
    .catch(failure => {
      logError(failure);
      return false;
    });
