import { Book } from './book';
import { modulesIn } from './found';
import { stranger, type Person, type Seed } from './person';

/** The hundred numbers of each file in `people/` begin with these digits. */
export const BLOCKS: Record<string, string> = {
  home: '77010000',
  plans: '77010001',
  addons: '77010002',
  numberChoice: '77010003',
  newLine: '77010004',
  checkout: '77010005',
  payments: '77010006',
  delivery: '77010007',
  topUp: '77010008',
  portIn: '77010009',
  profile: '77010010',
  lineServices: '77010011',
  rewards: '77010012',
  signIn: '77010013',
  session: '77010014',
};

/** Everything that the back end remembers. A reset makes a new one. */
export class State {
  readonly people: Person[] = [];
  readonly book: Book = new Book(this);

  constructor() {
    for (const [feature, { people }] of modulesIn('people')) {
      for (const seed of people()) {
        const { phoneNo } = this.add(seed);
        if (!phoneNo.startsWith(BLOCKS[feature])) throw new Error(`${phoneNo} is no number of "${feature}"`);
      }
    }
  }

  add({ user, differences }: Seed): Person {
    if (this.byUserId(user)) throw new Error(`There are two of ${user}`);
    const person = stranger(user);
    this.people.push(person);
    for (const difference of differences) {
      if (typeof difference === 'function') difference(person, this);
      else Object.assign(person, difference);
    }
    return person;
  }

  /** Somebody with an account: by e-mail address, user id, customer id, or number in any of its forms. */
  find(id: string): Person | undefined {
    const number = /^\+?\d+$/.test(id) ? id.slice(-10) : undefined;
    return this.people.find(
      ({ registration, emailId, user, externalID, phoneNo }) =>
        id &&
        registration &&
        (emailId.toLowerCase() === id.toLowerCase() || [user, externalID].includes(id) || phoneNo === number),
    );
  }

  /** Somebody by user id, also a newcomer who has no account yet. */
  byUserId(id: string): Person | undefined {
    return this.people.find(({ user }) => user === id);
  }

  /** Somebody by any id, entered when first heard of: until a number is chosen, the id is that of the phone. */
  customer(id: string): Person {
    return this.byUserId(id) ?? this.find(id) ?? this.add({ user: id, differences: [] });
  }
}

/** What a service keeps beside the people: made when first asked for, gone at the next reset. */
export const memory = <Kept>(create: () => Kept) => {
  const kept = new WeakMap<State, Kept>();
  return (state: State): Kept => {
    if (!kept.has(state)) kept.set(state, create());
    return kept.get(state)!;
  };
};
