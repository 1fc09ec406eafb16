import { useState } from 'react';
import type { TextKey } from '@/i18n/texts/types';

export type FieldErrors<Name extends string> = Partial<Record<Name, TextKey>>;

/** What is wrong with the fields of a form. An error goes as soon as its field holds another text. */
export function useFieldErrors<Name extends string>(texts: Record<Name, string>) {
  const [found, setFound] = useState<{ errors: FieldErrors<Name>; texts: Record<Name, string> }>();
  const errors: FieldErrors<Name> = {};
  for (const name in found?.errors) if (found.texts[name] === texts[name]) errors[name] = found.errors[name];
  return { errors, showErrors: (all: FieldErrors<Name>) => setFound({ errors: all, texts }) };
}
