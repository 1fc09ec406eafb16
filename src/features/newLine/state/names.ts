import type { Names } from './signUpRecord';

/** Latin letters with and without accents, the Arabic script without its two runs of digits, and the space. */
const LETTERS = ' a-zA-Z\\u00C0-\\u024F\\u1E00-\\u1EFF\\u0600-\\u065F\\u066A-\\u06EF\\u06FA-\\u06FF';

export const onlyLetters = (text: string) => text.replace(new RegExp(`[^${LETTERS}]`, 'g'), '');

/** Takes away what was typed at the end and is no letter, hyphen or underscore. */
export const withoutForeignEnd = (text: string) => text.replace(new RegExp(`[^${LETTERS}_-]+$`), '');

/** Takes away every hyphen and underscore, and whatever else at the end is no letter. */
export const endingInLetters = (text: string) => withoutForeignEnd(text.replace(/[-_]/g, ''));

const isLongEnough = (name: string) => name.trim().length > 1;

const firstAndRest = (fullName: string) => {
  const [first, ...others] = fullName.trim().split(' ');
  return [first, others.join(' ').trim()];
};

export const isFullName = (fullName: string) => firstAndRest(fullName).every(isLongEnough);

/** The server wants two names of two letters or more: what is too short is filled up. */
export const splitFullName = (fullName: string): Names => {
  const [first, rest] = firstAndRest(fullName);
  const name1 = isLongEnough(first) ? first : first + first;
  return { name1, name2: '', name3: '', name4: isLongEnough(rest) ? rest : `${rest} ${name1}`.trim() };
};

/** Whether a provider's name will do: the first one may be an initial, which `splitFullName` writes twice. */
export const hasLastName = (fullName: string) => isLongEnough(firstAndRest(fullName)[1]);

export const spreadOverFourNames = (fullName: string): Names => {
  const [name1, name2 = '', name3 = '', ...others] = fullName.trim().split(' ');
  return { name1, name2, name3, name4: others.join(' ').trim() };
};

/** The names that are too short. Of four names only the first is a must, of two both. */
export const shortNames = (names: Names, hasFourNames: boolean) =>
  (Object.keys(names) as (keyof Names)[]).filter(key => {
    const isNeeded = key === 'name1' || (key === 'name4' && !hasFourNames);
    return (isNeeded || names[key].trim()) && !isLongEnough(names[key]);
  });

export const trimmedNames = ({ name1, name2, name3, name4 }: Names): Names => ({
  name1: name1.trim(),
  name2: name2.trim(),
  name3: name3.trim(),
  name4: name4.trim(),
});
