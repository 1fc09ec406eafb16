/** Letters that keyboards and names mix up. */
const ALIKE: Record<string, string> = {
  ک: 'ك',
  ی: 'ي',
  ى: 'ي',
  ێ: 'ي',
  ھ: 'ه',
  ە: 'ه',
  ة: 'ه',
  ڵ: 'ل',
  ڕ: 'ر',
  ۆ: 'و',
};

/** Without accents, vowel signs and hamza, which stand apart once a letter is taken to pieces. */
const plain = (text: string) =>
  text
    .normalize('NFD')
    .replace(/\p{M}/gu, '')
    .toLowerCase()
    .replace(/\p{L}/gu, letter => ALIKE[letter] ?? letter)
    .replace(/[^\p{L}\p{N}]+/gu, ' ')
    .trim();

/** What a search in a list finds: the entries whose name holds what was typed, however it is spelt. */
export const found = <Entry>(entries: readonly Entry[], typed: string, nameOf: (entry: Entry) => string) => {
  const wanted = plain(typed);
  return wanted ? entries.filter(entry => plain(nameOf(entry)).includes(wanted)) : [...entries];
};
