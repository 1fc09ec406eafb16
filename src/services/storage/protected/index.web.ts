import { logError } from '../../logger';
import { carefully } from '../carefully';
import { inOrder, type TextStore } from '../inOrder';

const KEY = 'key';
const VALUES = 'values';

const openDatabase = (page: Window) =>
  new Promise<IDBDatabase>((resolve, reject) => {
    const opening = page.indexedDB.open('protected', 1);
    opening.onupgradeneeded = () => [KEY, VALUES].forEach(name => opening.result.createObjectStore(name));
    opening.onsuccess = () => resolve(opening.result);
    opening.onerror = () => reject(opening.error);
  });

/** A browser has no keychain. It encrypts the values with a key that it keeps itself and never hands out. */
const openEncryptedStore = async (page: Window): Promise<TextStore> => {
  const database = await openDatabase(page);

  const access = <Result>(
    name: string,
    mode: IDBTransactionMode,
    ask: (entries: IDBObjectStore) => IDBRequest<Result>,
  ) =>
    new Promise<Result>((resolve, reject) => {
      const transaction = database.transaction(name, mode);
      const request = ask(transaction.objectStore(name));
      transaction.oncomplete = () => resolve(request.result);
      transaction.onabort = () => reject(transaction.error);
    });

  const readKey = () => access<CryptoKey>(KEY, 'readonly', keys => keys.get(KEY));

  const makeKey = async () => {
    const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
      'encrypt',
      'decrypt',
    ]);
    // Fails when another tab was quicker, whose key then serves for both.
    await access(KEY, 'readwrite', keys => keys.add(made, KEY)).catch(() => {});
    return readKey();
  };

  const key = (await readKey()) ?? (await makeKey());

  return {
    async getItem(name) {
      const entry = await access(VALUES, 'readonly', values => values.get(name));
      if (!entry) return null;
      return new TextDecoder().decode(
        await crypto.subtle.decrypt({ name: 'AES-GCM', iv: entry.iv }, key, entry.data),
      );
    },
    async setItem(name, value) {
      const iv = crypto.getRandomValues(new Uint8Array(12));
      const data = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, new TextEncoder().encode(value));
      await access(VALUES, 'readwrite', values => values.put({ iv, data }, name));
    },
    async removeItem(name) {
      await access(VALUES, 'readwrite', values => values.delete(name));
    },
  };
};

/** Browsers encrypt only on https pages and on this very machine. Elsewhere the values last as long as the page. */
const openMemory = (reason: unknown): TextStore => {
  logError('No protected storage in this browser', reason);
  const values = new Map<string, string>();
  return {
    getItem: async name => values.get(name) ?? null,
    setItem: async (name, value) => void values.set(name, value),
    removeItem: async name => void values.delete(name),
  };
};

let frame: HTMLIFrameElement | undefined;

const openInNewFrame = () => {
  frame?.remove();
  frame = document.createElement('iframe');
  frame.hidden = true;
  document.body.append(frame);
  return openEncryptedStore(frame.contentWindow!);
};

let opened: Promise<TextStore> | undefined;

/**
 * Safari takes the databases from a page in the background, for good, and the page learns it from whatever fails next.
 * A new frame of the page gets them again. Nothing else is under way then, since the operations go in order.
 */
const withStore = async <Result>(operate: (store: TextStore) => Promise<Result>) => {
  try {
    return await operate(await (opened ??= openEncryptedStore(window).catch(openMemory)));
  } catch {
    opened = openInNewFrame();
    return operate(await opened);
  }
};

const store: TextStore = {
  getItem: name => withStore(({ getItem }) => getItem(name)),
  setItem: (name, value) => withStore(({ setItem }) => setItem(name, value)),
  removeItem: name => withStore(({ removeItem }) => removeItem(name)),
};

/** For tokens, passwords and whatever else must not stand readable on the device. */
export const protectedStorage = inOrder(carefully(store));
