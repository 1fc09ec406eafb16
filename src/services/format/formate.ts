type Value = string | number | boolean | null | undefined;

/**
 * Fills "{0}", "{1}" ... of a text or an address with the values, each once and just as it is.
 * What comes from outside and goes into an address is encoded by the caller.
 */
export function formate(template: string, ...values: Value[]): string;
export function formate<Absent extends null | undefined>(
  template: string | Absent,
  ...values: Value[]
): string | Absent;
export function formate(template: string | null | undefined, ...values: Value[]) {
  if (!template) return template;
  return values.reduce<string>(
    // A function, because "$&" and the like would have a meaning in a replacement text.
    (text, value, index) => text.replace(`{${index}}`, () => String(value ?? '')),
    template,
  );
}
