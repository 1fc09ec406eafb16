import { isLogging, logMsg } from '../logger';

const SECRET =
  /password|pwd|token(?!s)|secret|otp|pin$|hash|authorization|csrf|keyvalue|cardnumber|securitycode/i;
const HIDDEN = '***';

/** A value for the eyes of a developer: without passwords, tokens, codes and keys. */
const masked = (value: unknown): unknown => {
  if (typeof value === 'string') return maskedText(value);
  if (Array.isArray(value)) return value.map(masked);
  if (!value || Object.getPrototypeOf(value) !== Object.prototype) return value;

  const { type } = value as { type?: unknown };
  const isSecret = (name: string) => SECRET.test(name) || (name === 'value' && type === 'password');
  return Object.fromEntries(
    Object.entries(value).map(([name, field]) => [name, field && isSecret(name) ? HIDDEN : masked(field)]),
  );
};

/** A body that is already text, an address, or any other text. */
const maskedText = (text: string) => {
  if (/^[[{]/.test(text)) {
    try {
      return JSON.stringify(masked(JSON.parse(text)));
    } catch {
      // Just a text that begins like JSON.
    }
  }
  return text.replace(/(^|[?&])([^=&?\s]+)=[^&#\s]+/g, (parameter, start, name) =>
    name === 'code' || SECRET.test(name) ? `${start}${name}=${HIDDEN}` : parameter,
  );
};

export const log = (...details: unknown[]) => {
  if (isLogging()) logMsg(...details.map(masked));
};
