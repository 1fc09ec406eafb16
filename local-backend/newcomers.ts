// A newcomer is one `Person` from the first saved stage to the active line: the services fill it in as he goes.
import { cycleEndOf, findAddon, freshAddon } from './addons';
import type { Payment } from './book';
import { cartOf, numberLine, planLine, type CartLine } from './carts';
import { findPlan } from './catalogue';
import { withDelivery, withPickup } from './deliveries';
import { oneOf } from './fields';
import { account, freshPlan, type Difference, type Name, type Person, type Seed } from './person';
import type { State } from './state';

export const journeyType = oneOf('JOIN_QELO', 'QELO_SIM', 'KIVO_MNP', 'KIVO_MNP_QELO_SIM');

/** The order for the line itself. */
export const lineOrderOf = (state: State, person: Person) =>
  state.book.lastOrder(person, 'NEW_CONNECTION', 'KIVO_MNP');

/** Makes a subscriber of a newcomer, with the plan of his cart. */
export const activateLine = (person: Person) => {
  const chosen = findPlan(
    String(person.cart?.items.find(({ productType }) => productType === 'PLAN')?.productId),
  );
  person.registration = 'ACTIVATED';
  person.activationStatus = 'ACTIVATED';
  person.plan = chosen ? freshPlan(chosen) : null;
  person.addons = (person.cart?.items ?? []).flatMap(({ productType, productId = '' }) => {
    const addon = productType === 'ADD_ON' && findAddon(productId);
    return addon ? freshAddon(addon, cycleEndOf(addon)) : [];
  });
};

const BEFORE_THE_ACCOUNT = ['SELECT_MSISDN', 'SELECT_PLAN', 'ADDON_SELECTION', 'REGISTRATION'] as const;
const PAID = ['CONFIRM_PAYMENT', 'PAYMENT_ACKNOWLEDGE', 'ORDER_TRACKING', 'ACTIVATION_IN_PROGRESS'] as const;

type WithAccountButUnpaid =
  'SELECT_DELIVERY_TYPE' | 'SUGGESTED_TIME' | 'STORE_PICKUP' | 'CONFIRM_DELIVERY' | 'CHECKOUT';

export type Progress = {
  /** Decides whether there is an account, and whether the order is paid. */
  stage: (typeof BEFORE_THE_ACCOUNT)[number] | WithAccountButUnpaid | (typeof PAID)[number];
  journeyType?: ReturnType<typeof journeyType>;
  deliveryType?: 'HOME_DELIVERY' | 'STORE_PICKUP';
  /** The cart: a plan of the catalogue ("2", 15,000 IQD), the number's category ("FREE"), and further lines. */
  plan?: string;
  category?: 'FREE' | 'BRONZE' | 'SILVER' | 'GOLD';
  lines?: CartLine[];
  /** An order that waits for its payment, before the stages that have a paid one. */
  hasOrder?: boolean;
  paidBy?: Payment['method'];
};

/** Somebody on the way to a line, as the services would have him at that stage. */
export const newcomer = (
  phoneNo: string,
  name: Name,
  shows: string,
  progress: Progress,
  ...differences: Difference[]
): Seed => {
  const {
    stage,
    journeyType = 'JOIN_QELO',
    plan = '2',
    category = 'FREE',
    lines = [],
    paidBy = 'CARD',
  } = progress;
  const user = `user-${phoneNo}`;
  const hasAccount = !BEFORE_THE_ACCOUNT.some(early => early === stage);
  const isPaid = PAID.some(late => late === stage);
  const needsSim = !journeyType.endsWith('QELO_SIM');
  const deliveryType =
    progress.deliveryType ?? (needsSim && (isPaid || stage === 'CHECKOUT') ? 'HOME_DELIVERY' : undefined);
  const isMoving = journeyType.startsWith('KIVO_MNP');
  const cart = cartOf(user, [planLine(plan), numberLine(phoneNo, category, isMoving), ...lines]);
  const arrangeSim = deliveryType === 'STORE_PICKUP' ? withPickup() : withDelivery();

  const placeOrder = (person: Person, { book }: State) => {
    const type = isMoving ? 'KIVO_MNP' : 'NEW_CONNECTION';
    const order = book.place(person, { type, amount: cart.finalPayable });
    if (isPaid) book.pay(order, { method: paidBy });
    // A payment moves the stage on.
    person.journey.currentStage = stage;
  };

  return {
    user,
    differences: [
      {
        shows,
        phoneNo,
        cart,
        userContextHash: `context-${phoneNo}`,
        journey: { currentStage: stage, journeyType, deliveryType },
      },
      hasAccount ? account(phoneNo, name) : {},
      deliveryType && (isPaid || stage === 'CHECKOUT') ? arrangeSim : {},
      isPaid || progress.hasOrder ? placeOrder : {},
      ...differences,
    ],
  };
};
