// Where several features meet in one call. Each adds its share from a service file of its own, as that is loaded.
import type { Order } from './book';
import type { Person } from './person';
import type { Call } from './routes';
import type { State } from './state';

type Fields = Record<string, any>;
type Addition = (person: Person, state: State, soFar: Fields) => Fields;

const sharedAnswer = () => {
  const additions: Addition[] = [];
  return {
    /** The fields that it returns are laid over the answer. */
    add: (addition: Addition) => void additions.push(addition),
    complete: (answer: Fields, person: Person, state: State) =>
      additions.reduce((soFar, addition) => ({ ...soFar, ...addition(person, state, soFar) }), answer),
  };
};

/** Balance, plan and allowances: `/usagedetails`. */
export const usageAnswer = sharedAnswer();
/** Names and preferences: `/users/profile`. */
export const profileAnswer = sharedAnswer();
/** A subscriber's identity check, delivery and order: `/onboarding/user/details`. */
export const accountAnswer = sharedAnswer();
/** A newcomer's saved journey: `/user-session/stage`. */
export const sessionAnswer = sharedAnswer();

/** More items of the product catalogue. */
export const catalogueItems: { CatalogItemId: string; [field: string]: unknown }[] = [];

export type Purchase = Fields & { OfferRequestArray: (Fields & { CatalogItemId: string | number })[] };

/** Who answers `POST /my-plan/user/{0}`, by the order's `planType`. */
export const purchases: Record<string, (call: Call<Purchase>) => unknown> = {};

/** What follows once an order is paid in full, by whatever means. */
export const whenPaid: ((order: Order, person: Person, state: State) => void)[] = [];

/** What the clock does to a person, such as a courier who arrives. It runs for everybody before each call. */
export const asTimePasses: ((person: Person, state: State) => void)[] = [];
