import { refuse } from './answers';
import { isLoose, swapped } from './forms';

/** Checks one value of a request and gives it its type. A wrong value refuses the call. */
export type Field<Value> = (value: unknown, name: string) => Value;
type Fields = Record<string, Field<any>>;
type Values<Checked extends Fields> = { [Name in keyof Checked]: ReturnType<Checked[Name]> };

const field =
  <Value>(what: string, fits: (value: any) => boolean): Field<Value> =>
  (value, name) => {
    if (fits(value)) return value as Value;
    // What an answer has named comes back in the form that it had there.
    if (isLoose() && fits(swapped(value))) return swapped(value) as Value;
    return refuse(400, `${name}: ${what} wanted, not ${JSON.stringify(value)}`);
  };

export const text = field<string>('a text', value => typeof value === 'string' && value.trim() !== '');
/** A text that may be empty. */
export const anyText = field<string>('a text', value => typeof value === 'string');
export const number = field<number>('a number', value => typeof value === 'number' && Number.isFinite(value));
export const flag = field<boolean>('true or false', value => typeof value === 'boolean');
export const anything = field<any>('a value', value => value !== undefined);
/** What an answer has named, such as the id of a product. */
export const given: Field<any> = value => (isLoose() ? swapped(value) : value);

export const oneOf = <const Values extends readonly unknown[]>(...values: Values) =>
  field<Values[number]>(`one of ${values.join(', ')}`, value => values.includes(value));

/** May be missing or null. */
export const optional =
  <Value>(check: Field<Value>): Field<Value | undefined> =>
  (value, name) =>
    value === undefined || value === null ? undefined : check(value, name);

export const listOf =
  <Value>(check: Field<Value>): Field<Value[]> =>
  (value, name) =>
    Array.isArray(value)
      ? value.map((entry, index) => check(entry, `${name}[${index}]`))
      : refuse(400, `${name}: a list wanted, not ${JSON.stringify(value)}`);

/** A record with at least these fields. Others pass unchecked. */
export const record =
  <Checked extends Fields>(fields: Checked): Field<Values<Checked>> =>
  (value, name) => {
    if (typeof value !== 'object' || value === null || Array.isArray(value)) {
      return refuse(400, `${name}: a record wanted, not ${JSON.stringify(value)}`);
    }
    const read = { ...value } as Record<string, unknown>;
    for (const [key, check] of Object.entries(fields)) {
      const found = check(read[key], `${name}.${key}`);
      if (found !== undefined) read[key] = found;
    }
    return read as Values<Checked>;
  };

/** What a call must carry: its content type, and how the body is read and checked. */
export type Body<Value> = { type: string; read: (request: Request) => Promise<Value> };

const parse = (sent: string) => {
  try {
    return JSON.parse(sent);
  } catch {
    return refuse(400, `the body is no JSON: ${sent.slice(0, 80)}`);
  }
};

/** A JSON body: a record with these fields. */
export const json = <Checked extends Fields>(fields: Checked) => jsonOf(record(fields));

/** A JSON body of any other kind, such as a list. */
export const jsonOf = <Value>(check: Field<Value>): Body<Value> => ({
  type: 'application/json',
  read: async request => check(parse(await request.text()), 'body'),
});

/** Form fields; every value is a text. */
export const form = <Checked extends Fields>(fields: Checked): Body<Values<Checked>> => ({
  type: 'application/x-www-form-urlencoded',
  read: async request =>
    record(fields)(Object.fromEntries(new URLSearchParams(await request.text())), 'form'),
});

/** Form fields and files (`File`). */
export const multipart = <Checked extends Fields>(fields: Checked): Body<Values<Checked>> => ({
  type: 'multipart/form-data',
  read: async request => record(fields)(Object.fromEntries((await request.formData()) as any), 'form'),
});
