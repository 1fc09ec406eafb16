type Replacer = (key: string, value: unknown) => unknown;

/** Fields whose form is fixed, and why. */
const FIXED: string[] = [];

/** A text that is exactly what its number reads like: "7", but neither "07" nor "7.50". */
const isNumeric = (text: string) => text !== '' && String(Number(text)) === text && isFinite(Number(text));

/** The forms in which the operator's services may answer. The app has to understand each. */
const FORMS = {
  usual: (_, value) => value,
  /** What is null is left out. */
  sparse: (key, value) => (key ? (value ?? undefined) : value),
  /** Numbers come as texts, and texts that are numbers as numbers. */
  swapped: (key, value) => {
    if (FIXED.includes(key)) return value;
    if (typeof value === 'number') return String(value);
    return typeof value === 'string' && isNumeric(value) ? Number(value) : value;
  },
} satisfies Record<string, Replacer>;

export type Form = keyof typeof FORMS;

export const inForm = (body: unknown, form: Form) => JSON.stringify(body, FORMS[form]);

/** The form that a journey meets: ANSWERS=<form> takes one for all. */
export const formFor = (wanted = process.env.ANSWERS || 'usual'): Form => {
  if (!(wanted in FORMS)) throw new Error(`ANSWERS is one of ${Object.keys(FORMS).join(', ')}`);
  return wanted as Form;
};
