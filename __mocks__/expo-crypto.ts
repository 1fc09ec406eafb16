import { createHash, randomUUID, webcrypto } from 'node:crypto';

// What a phone's own half does.
export const CryptoDigestAlgorithm = {};
export const CryptoEncoding = {};
export const getRandomValues = (bytes: Uint8Array<ArrayBuffer>) => webcrypto.getRandomValues(bytes);
export const digestStringAsync = async (_kind: string, text: string) =>
  createHash('sha256').update(text).digest('base64');

export { randomUUID };
