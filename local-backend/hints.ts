import { CODE } from './codes';
import { exportsIn } from './found';
import { PASSWORD } from './person';
import { BLOCKS, type State } from './state';

class Hints {
  constructor(
    readonly title: string,
    readonly rows: [what: string, shows: string][],
  ) {}

  toString() {
    const width = Math.max(...this.rows.map(([what]) => what.length));
    return [this.title, ...this.rows.map(([what, shows]) => `  ${what.padEnd(width)}  ${shows}`)].join('\n');
  }
}

/** Cards, vouchers or codes to try. Exported from a file of services or people, `npm start` prints their first two rows. */
export const hints = (title: string, rows: Hints['rows']) => new Hints(title, rows);

const page = (groups: Hints[]) =>
  [
    `Every password is ${PASSWORD}, and every code that is "sent" is ${CODE}.`,
    ...groups.filter(({ rows }) => rows.length),
  ].join('\n\n');

const numbersOf = ({ people }: State, title: string, start: string) =>
  hints(
    title,
    people
      .filter(({ phoneNo, registration }) => registration && phoneNo.startsWith(start))
      .map(({ phoneNo, shows }) => [`0${phoneNo}`, shows]),
  );

const others = () => exportsIn('people', 'services', 'outside').filter(found => found instanceof Hints);

/** Everybody who can sign in, and all else there is to try. */
export const allToTry = (state: State) =>
  page([
    ...Object.entries(BLOCKS).map(([feature, block]) => numbersOf(state, `Numbers: ${feature}`, block)),
    ...others(),
  ]);

/** The beginning of each group, which is its usual case: enough to walk every road once. */
export const whatToTry = (state: State) =>
  page(
    [numbersOf(state, 'Subscribers', BLOCKS.home), ...others()].map(({ title, rows }) =>
      hints(title, rows.slice(0, 2)),
    ),
  );
