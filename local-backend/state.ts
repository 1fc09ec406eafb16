import { createPeople, type Person } from './people';

/** Everything that the back end remembers. A reset makes a new one. */
export class State {
  readonly people = createPeople();

  /** By e-mail address, user id, or number in any of its forms. */
  find = (id: string): Person | undefined => {
    const number = /^\+?\d+$/.test(id) ? id.slice(-10) : undefined;
    return this.people.find(
      person =>
        person.emailId.toLowerCase() === id.toLowerCase() ||
        person.user === id ||
        (number && person.phoneNo === number),
    );
  };
}

/** What a service keeps beside the people: made when first asked for, gone at the next reset. */
export const memory = <Kept>(create: () => Kept) => {
  const kept = new WeakMap<State, Kept>();
  return (state: State): Kept => {
    if (!kept.has(state)) kept.set(state, create());
    return kept.get(state)!;
  };
};
