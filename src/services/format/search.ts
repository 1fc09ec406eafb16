/** Letters that keyboards and names mix up. Arabic keypads lack some of the Kurdish ones. */
const ALIKE: Record<string, string> = {
  پ: 'ب',
  چ: 'ج',
  ڤ: 'ف',
  گ: 'ك',
  ک: 'ك',
  ی: 'ي',
  ى: 'ي',
  ێ: 'ي',
  ھ: 'ه',
  ە: 'ه',
  ة: 'ه',
  ط: 'ت',
  ڵ: 'ل',
  ڕ: 'ر',
  ۆ: 'و',
};

/** Without dots, accents, vowel signs and hamza, which stand apart once a letter is taken to pieces. */
const plain = (text: string) =>
  text
    .normalize('NFD')
    .replace(/[\p{M}.]/gu, '')
    .toLowerCase()
    .replace(/\p{L}/gu, letter => ALIKE[letter] ?? letter)
    // Kurdish doubles it where it is long, and many don't.
    .replace(/وو+/g, 'و')
    .replace(/[^\p{L}\p{N}]+/gu, ' ')
    .trim();

// At the end of a word these two sound alike: "كندا" is also written "كنده".
const withOtherEnd = (word: string) => word.replace(/[اه]$/, end => (end === 'ا' ? 'ه' : 'ا'));

/** What a search in a list finds: the entries whose name holds what was typed, however it is spelt. */
export const found = <Entry>(entries: readonly Entry[], typed: string, nameOf: (entry: Entry) => string) => {
  const wanted = plain(typed);
  if (!wanted) return [...entries];
  const spellings = [wanted, withOtherEnd(wanted)];
  return entries.filter(entry => {
    const name = plain(nameOf(entry));
    return spellings.some(spelling => name.includes(spelling));
  });
};
