// No token, password, card number or code may be left where others can read it. Every journey is watched.
import type { BrowserContext } from 'playwright-core';
import type { Received } from '../local-backend/control';

type Trace = { place: string; text: string };

const ANY_TOKEN = /eyJ[\w-]+\.eyJ[\w-]+/;
// Three digits can only be known by their name.
const ANY_SECURITY_CODE = /(securityCode|cvv)\W+\d{3}/i;
const SECRET_FIELD = /password|otp$|^cardNumber$|^voucherPin$|^client_secret$|^refresh_token$/i;
const COLLECTOR = /^\/outside\/(analytics|recording|crashes|attribution|variables)/;

// Shorter values, such as a half-typed code, would be found anywhere.
const SHORTEST = 6;

/** Runs in the page: tells of all that is written, also of what is removed a moment later. */
const tellOfTraces = () => {
  const { leaveTrace } = window as any;
  const { setItem } = Storage.prototype;
  Storage.prototype.setItem = function (key, value) {
    leaveTrace({ place: `the plain storage, under "${key}"`, text: `${key} ${value}` });
    setItem.call(this, key, value);
  };
  for (const level of ['debug', 'log', 'info', 'warn', 'error'] as const) {
    const write = console[level];
    console[level] = (...details) => {
      write(...details);
      // What holds itself has no JSON.
      const seen = new Set();
      const text = JSON.stringify([details.map(String), details], (_, value) => {
        if (seen.has(value)) return undefined;
        if (value instanceof Object) seen.add(value);
        return value;
      });
      leaveTrace({ place: 'the console', text });
    };
  }
};

const fieldsIn = (value: unknown): [string, unknown][] =>
  value instanceof Object ? Object.entries(value).flatMap(field => [field, ...fieldsIn(field[1])]) : [];

const fieldsOf = ({ path, body, headers }: Received) => [
  ...new URLSearchParams(path.split('?')[1]),
  ...(headers['content-type']?.includes('json')
    ? fieldsIn(JSON.parse(body || '{}'))
    : new URLSearchParams(body)),
];

/** What the app sent as a secret is one. */
const secretsIn = (calls: Received[]) =>
  calls
    .flatMap(fieldsOf)
    .filter(
      ([name, value]) => SECRET_FIELD.test(name) && typeof value === 'string' && value.length >= SHORTEST,
    )
    .map(([name, value]) => ({
      name,
      pattern: new RegExp(`(?<![\\w.])${String(value).replace(/\W/g, '\\$&')}(?!\\w)`),
    }));

export const leakOf = (secret: string, place: string) => `the secret "${secret}" in ${place}`;

export class SecretsWatch {
  private traces: Trace[] = [];

  async attendTo(context: BrowserContext) {
    await context.exposeFunction('leaveTrace', (trace: Trace) => void this.traces.push(trace));
    await context.addInitScript(tellOfTraces);
  }

  /** A line for each secret that was told, given the calls of the journey. */
  leaks(calls: Received[]) {
    const collected = calls.filter(({ path }) => COLLECTOR.test(path));
    const traces = [
      ...this.traces,
      ...collected.map(({ path, body }) => ({ place: path, text: path + body })),
    ];
    const secrets = [
      { name: 'token', pattern: ANY_TOKEN },
      { name: 'securityCode', pattern: ANY_SECURITY_CODE },
      ...secretsIn(calls),
    ];
    const found = secrets.flatMap(({ name, pattern }) =>
      traces.filter(({ text }) => pattern.test(text)).map(({ place }) => leakOf(name, place)),
    );
    return [...new Set(found)];
  }
}
