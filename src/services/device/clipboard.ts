import { logError } from '../logger';

// The kit is loaded when it is first used, so that start-up does not pay for it.
const kit = () => require('expo-clipboard') as typeof import('expo-clipboard');

/** Whether the text is on the clipboard now. */
export const writeClipboard = (text: string) =>
  kit()
    .setStringAsync(text)
    .catch(failure => {
      logError(failure);
      return false;
    });
