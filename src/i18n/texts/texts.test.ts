import { ar } from './ar';
import { en } from './en';
import { ku } from './ku';

const places = (text: string) => (text.match(/\{\d\}/g) ?? []).sort().join();

const summary = (table: Record<string, string>) =>
  Object.fromEntries(Object.keys(en).map(key => [key, table[key] ? places(table[key]) : 'no text']));

// The compiler sees to it that every key has a text, but not to what it says.
test.each([
  ['Arabic', ar],
  ['Kurdish', ku],
])('%s has the same places to fill as English', (_, table) => {
  expect(summary(table)).toEqual(summary(en));
});
