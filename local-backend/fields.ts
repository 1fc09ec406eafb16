import { refuse } from './answers';
import { type Form, swapped } from './forms';

/**
 * Checks one value of a request and gives it its type. A wrong value refuses the call. Whoever answers in the loose form
 * also takes it back.
 */
export type Field<Value> = (value: unknown, name: string, form?: Form) => Value;
type Fields = Record<string, Field<any>>;
type Values<Checked extends Fields> = { [Name in keyof Checked]: ReturnType<Checked[Name]> };

const field =
  <Value>(what: string, fits: (value: any) => boolean): Field<Value> =>
  (value, name, form) => {
    const found = [value, ...(form === 'loose' ? [swapped(value)] : [])].find(fits);
    return fits(found)
      ? (found as Value)
      : refuse(400, `${name}: ${what} wanted, not ${JSON.stringify(value)}`);
  };

export const text = field<string>('a text', value => typeof value === 'string' && value.trim() !== '');
/** A text that may be empty. */
export const anyText = field<string>('a text', value => typeof value === 'string');
export const number = field<number>('a number', value => typeof value === 'number' && Number.isFinite(value));
export const flag = field<boolean>('true or false', value => typeof value === 'boolean');
export const anything = field<any>('a value', value => value !== undefined);
/** What an answer has named before, such as the id of a product: it comes back in the form in which it was sent. */
export const given: Field<any> = (value, _name, form) => (form === 'loose' ? swapped(value) : value);

export const oneOf = <const Values extends readonly unknown[]>(...values: Values) =>
  field<Values[number]>(`one of ${values.join(', ')}`, value => values.includes(value));

/** May be missing or null. */
export const optional =
  <Value>(check: Field<Value>): Field<Value | undefined> =>
  (value, name, form) =>
    value === undefined || value === null ? undefined : check(value, name, form);

export const listOf =
  <Value>(check: Field<Value>): Field<Value[]> =>
  (value, name, form) =>
    Array.isArray(value)
      ? value.map((entry, index) => check(entry, `${name}[${index}]`, form))
      : refuse(400, `${name}: a list wanted, not ${JSON.stringify(value)}`);

/** A record with at least these fields. Others pass unchecked. */
export const record =
  <Checked extends Fields>(fields: Checked): Field<Values<Checked>> =>
  (value, name, form) => {
    if (typeof value !== 'object' || value === null || Array.isArray(value)) {
      return refuse(400, `${name}: a record wanted, not ${JSON.stringify(value)}`);
    }
    const given = value as Record<string, unknown>;
    const checked = Object.entries(fields).map(([key, check]) => [
      key,
      check(given[key], `${name}.${key}`, form),
    ]);
    return {
      ...given,
      ...Object.fromEntries(checked.filter(([, read]) => read !== undefined)),
    } as Values<Checked>;
  };

/** What a call must carry: its content type, and how the body is read and checked. */
export type Body<Value> = { type: string; read: (request: Request, form?: Form) => Promise<Value> };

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
  read: async (request, form) => check(parse(await request.text()), 'body', form),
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
