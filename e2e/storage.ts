import type { Page } from 'playwright-core';
import type { Phone } from './harness';

/** What the app has left in the plain storage. */
export const stored = (phone: Phone, key: string) =>
  phone.page.evaluate(name => localStorage.getItem(name), key);

/** What the app has left in the protected storage, read with the key that the browser keeps. */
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

/** Fills the protected storage before the app starts, from an empty page of its origin. */
export const leaveSecrets = async (page: Page, secrets: Record<string, string>) => {
  await page.route('/empty', route => route.fulfill({ contentType: 'text/html', body: '' }), { times: 1 });
  await page.goto('/empty');
  await page.evaluate(async entries => {
    const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
      'encrypt',
      'decrypt',
    ]);
    const sealed = await Promise.all(
      entries.map(async ([name, value]) => {
        const iv = crypto.getRandomValues(new Uint8Array(12));
        const data = await crypto.subtle.encrypt(
          { name: 'AES-GCM', iv },
          key,
          new TextEncoder().encode(value),
        );
        return { name, iv, data };
      }),
    );
    await new Promise((resolve, reject) => {
      const opening = indexedDB.open('protected', 1);
      opening.onerror = reject;
      opening.onupgradeneeded = () => {
        opening.result.createObjectStore('key').put(key, 'key');
        const values = opening.result.createObjectStore('values');
        for (const { name, ...entry } of sealed) values.put(entry, name);
      };
      opening.onsuccess = () => resolve(opening.result.close());
    });
  }, Object.entries(secrets));
};

/** The user name and password of the last sign-in. */
export const storedCredential = async (phone: Phone) =>
  JSON.parse((await protectedValue(phone, 'app.tazu.credentials')) ?? 'null');

/** As if the app were closed as soon as a control appears, which no test could do in time: no more secrets are stored. */
export const storeNoSecretsAfter = (phone: Phone, testId: string) =>
  phone.page.evaluate(id => {
    new MutationObserver(() => {
      if (document.querySelector(`[data-testid="${id}"]`))
        crypto.subtle.encrypt = () => new Promise(() => {});
    }).observe(document.body, { childList: true, subtree: true });
  }, testId);
