import AsyncStorage from '@react-native-async-storage/async-storage';
import { logError } from '../logger';
import type { TextStore } from './inOrder';

const READ_AGAIN_AFTER = [200, 1000, 3000];
const LAST_TRY = 'protected:last-try';
/** The last try gives up every value that cannot be read, but not this one: it stays until the next payment begins. */
const OPEN_PAYMENTS = 'persist:unconfirmed-payment';

const unread = new Set<string>();
let isStartOver = false;
/** The keystore has refused one value to the end. The others are asked for once, until it gives something out again. */
let isRefusing = false;

/** Whether the start could not read something: to go on without it would sign the user out, and forget a payment. */
export const isAnythingUnread = () => unread.size > 0;

/** The user has tried again: what the next run cannot read either is lost. */
export const beginLastTry = () => AsyncStorage.setItem(LAST_TRY, 'true');

/** The start has read all that it needs. Whatever is written from now on is newer than what is on the device. */
export const endReadingAtStart = async () => {
  isStartOver = true;
  await AsyncStorage.removeItem(LAST_TRY);
};

/**
 * A keystore refuses while it is busy or the phone is locked. A value is then read again, and one that the start could
 * not read is not written over by what the app makes of nothing.
 */
export const carefully = (store: TextStore): TextStore => {
  const read = async (key: string, pauses = READ_AGAIN_AFTER): Promise<string | null> => {
    try {
      const value = await store.getItem(key);
      isRefusing = false;
      return value;
    } catch (failure) {
      const [pause, ...others] = pauses;
      if (isRefusing || !pause) {
        isRefusing = true;
        throw failure;
      }
      await new Promise(resolve => setTimeout(resolve, pause));
      return read(key, others);
    }
  };

  return {
    async getItem(key) {
      // Other builds of the app have kept secrets in the plain storage, under the same names. This one never reads them.
      AsyncStorage.removeItem(key).catch(logError);
      try {
        const value = await read(key);
        unread.delete(key);
        return value;
      } catch (failure) {
        if (isStartOver) throw failure;
        if (await AsyncStorage.getItem(LAST_TRY)) {
          if (key === OPEN_PAYMENTS) throw failure;
          return null;
        }
        unread.add(key);
        throw failure;
      }
    },
    async setItem(key, value) {
      if (!unread.has(key)) await store.setItem(key, value);
    },
    async removeItem(key) {
      unread.delete(key);
      await store.removeItem(key);
    },
  };
};
