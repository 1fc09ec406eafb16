import type { Phone } from './harness';

/** What the app has left in the plain storage. */
export const stored = (phone: Phone, key: string) =>
  phone.page.evaluate(name => localStorage.getItem(name), key);

/** What it has left in the protected storage, read with the key that the browser keeps. */
export const protectedValue = (phone: Phone, key: string): Promise<any> =>
  phone.page.evaluate(
    name =>
      new Promise((resolve, reject) => {
        const opening = indexedDB.open('protected');
        opening.onerror = reject;
        opening.onsuccess = () => {
          const transaction = opening.result.transaction(['key', 'values']);
          const secret = transaction.objectStore('key').get('key');
          const entry = transaction.objectStore('values').get(name);
          transaction.oncomplete = async () => {
            opening.result.close();
            if (!entry.result) return resolve(null);
            const { iv, data } = entry.result;
            const text = await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, secret.result, data);
            resolve(new TextDecoder().decode(text));
          };
        };
      }),
    key,
  );

/** The user name and password of the last sign-in. */
export const storedCredential = async (phone: Phone) =>
  JSON.parse((await protectedValue(phone, 'app.tazu.credentials')) ?? 'null');
