import { getAbsoluteApiUrl, MICROSERVICES_ENUM } from '../environment';
import { encodeText } from '../format/encodeText';
import { formate } from '../format/formate';
import { isWebPage, type Reply, unwanted } from './failure';
import { config, httpClient, type requestConfig } from './httpClient';

declare const isEncoded: unique symbol;
type Address = string & { [isEncoded]: true };

/** A value of our own making that the server wants unencoded. Never one that came from outside. */
export const verbatim = (text: string) => ({ verbatim: text });

type Value = string | number | boolean | null | undefined | ReturnType<typeof verbatim>;
type ValuesOf<Path> = Path extends `${string}{${number}}${infer Rest}` ? [Value, ...ValuesOf<Rest>] : [];

const encoded = (value: Value) =>
  value && typeof value === 'object' ? value.verbatim : encodeText(String(value));

/** The only way to an address: one value for each place of the path, and each is encoded. */
export const at = <Path extends string>(
  service: keyof typeof MICROSERVICES_ENUM,
  path: Path,
  ...values: ValuesOf<Path>
) => {
  const filled = formate(path, ...(values as Value[]).map(encoded));
  // Encoded or not, these lead to another path.
  if (/\/\.\.?(\/|$)/.test(filled.split('?')[0])) throw new Error('A value is no part of a path.');
  return getAbsoluteApiUrl(MICROSERVICES_ENUM[service], filled) as Address;
};

/** For the one call that belongs to no service. */
export const atBase = (path: string, value: Value) => formate(path, encoded(value)) as Address;

type Options = requestConfig & {
  /** The one status that is a success. Without it any 2xx is. */
  status?: number;
};

const change = (options: Options = {}): requestConfig => ({
  shouldReplayUnanswered: false,
  ...options,
  headers: { ...config.headers, ...options.headers },
});

const checked = async (call: Promise<Reply>, { status }: Options = {}) => {
  const reply = await call;
  if (isWebPage(reply.data)) throw unwanted('A web page', { ...reply, data: undefined });
  if (status && reply.status !== status) throw unwanted(`Status ${reply.status}`, reply);
  return reply;
};

/**
 * The gateway for features. Bodies go as JSON, and only a GET is sent again when no answer came; a harmless
 * POST keeps its repeat with `shouldReplayUnanswered: true`. The body is read with `record` or `list`.
 */
export const gateway = {
  get: (address: Address, options?: Options) => checked(httpClient.get(address, options), options),
  post: (address: Address, body?: unknown, options?: Options) =>
    checked(httpClient.post(address, body, change(options)), options),
  put: (address: Address, body?: unknown, options?: Options) =>
    checked(httpClient.put(address, body, change(options)), options),
  delete: (address: Address, options?: Options) =>
    checked(httpClient.delete(address, change(options)), options),
};

const bodyOf = async <Body>(call: Promise<Reply>, kind: string, isKind: (body: unknown) => boolean) => {
  const reply = await call;
  if (!isKind(reply.data)) throw unwanted(`No ${kind}`, { ...reply, data: undefined });
  return reply.data as Body;
};

const isRecord = (body: unknown): body is Record<string, unknown> =>
  typeof body === 'object' && body !== null && !Array.isArray(body);

/**
 * The body of a call that wants a record. Another kind of body, or none, is a failure. So is a record that has none of
 * the fields that are named: it is another one than expected.
 */
export const record = <Body extends object>(call: Promise<Reply>, ...own: (keyof Body & string)[]) =>
  bodyOf<Body>(
    call,
    'record',
    body => isRecord(body) && (!own.length || own.some(field => body[field] != null)),
  );

/** What no screen can do without in a row. Only texts and numbers have no fields. */
type Needed<Row> = Row extends object ? [keyof Row & string, ...(keyof Row & string)[]] : [];

/** The rows of a list inside an answer. An odd one, without a field that it needs, is left out; so is what is no list. */
export const rows = <Row>(value: unknown, ...needed: Needed<Row>): Row[] =>
  (Array.isArray(value) ? value : []).filter(
    row => row !== null && (!needed.length || (isRecord(row) && needed.every(field => row[field] != null))),
  );

/** The rows of an answer that is a list itself: odd ones are left out. Another kind of body is a failure. */
export const list = async <Row>(call: Promise<Reply>, ...needed: Needed<Row>) =>
  rows<Row>(await bodyOf(call, 'list', Array.isArray), ...needed);

const withFields = <Body extends object>(
  body: Body,
  names: (keyof Body & string)[],
  read: (value: unknown) => unknown,
): Body => {
  const known = names.filter(name => body[name] != null);
  return { ...body, ...Object.fromEntries(known.map(name => [name, read(body[name])])) };
};

/** A record whose ids and names are texts. A service may send as a number whatever has nothing but digits. */
export const withTexts = <Body extends object>(body: Body, ...names: (keyof Body & string)[]) =>
  withFields(body, names, value => (typeof value === 'number' ? String(value) : value));

/** A record whose counts are numbers. A service may send them as texts. */
export const withNumbers = <Body extends object>(body: Body, ...names: (keyof Body & string)[]) =>
  withFields(body, names, value => (typeof value === 'string' && value.trim() ? Number(value) : value));

/** For each list of a record, what its rows need. */
export type Lists<Body> = {
  [Name in keyof Body]?: NonNullable<Body[Name]> extends (infer Row)[]
    ? (keyof NonNullable<Row> & string)[]
    : never;
};

/** A record whose lists have lost their odd rows, too. One that is missing stays so. */
export const withRows = <Body extends object>(body: Body, lists: Lists<Body>): Body => {
  const read = { ...body } as Record<string, unknown>;
  for (const [name, needed] of Object.entries(lists) as [string, [string]][]) {
    if (read[name] != null) read[name] = rows<Record<string, unknown>>(read[name], ...needed);
  }
  return read as Body;
};
