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

/** Cards, vouchers or codes to try. Exported from a file of services or people, they are printed by `npm start`. */
export const hints = (title: string, rows: Hints['rows']) => new Hints(title, rows);

/** Who can sign in, and what else there is to try. */
export const whatToTry = ({ people }: State) => {
  const numbers = Object.entries(BLOCKS).map(([feature, block]) =>
    hints(
      `Numbers: ${feature}`,
      people
        .filter(({ phoneNo, registration }) => registration && phoneNo.startsWith(block))
        .map(({ phoneNo, shows }) => [`0${phoneNo}`, shows]),
    ),
  );
  const others = exportsIn('people', 'services', 'outside').filter(found => found instanceof Hints);
  return [
    ...[...numbers, ...others].filter(({ rows }) => rows.length),
    `Every password is ${PASSWORD}, and every code that is "sent" is ${CODE}.`,
  ].join('\n\n');
};
