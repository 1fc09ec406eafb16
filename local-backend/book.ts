import { whenPaid } from './additions';
import { refuse } from './answers';
import type { Person } from './person';
import type { State } from './state';

/** A change of somebody's money, in IQD: negative when it was taken. */
export type Movement = { user: string; amount: number; bonus: number; reason: string };

export type Order = {
  id: number;
  user: string;
  /** The app's `orderType` ("NEW_CONNECTION", "TOP_UP", "SIM_SWAP" ...) or `planType` ("PLAN", "ADD_ON" ...). */
  type: string;
  amount: number;
  paid: number;
  state: 'PENDING' | 'PAID' | 'CANCELLED' | 'FAILED';
  /** What the app sent, and whatever else its service must remember. */
  details: Record<string, any>;
};

export type Payment = {
  orderId: number;
  user: string;
  /** "FREE": nothing was left to pay. "CASH" counts from the moment at which it is promised. */
  method: 'BALANCE' | 'CARD' | 'WALLET' | 'VOUCHER' | 'CASH' | 'FREE';
  amount: number;
  /** The transaction, session or voucher: one that is confirmed again counts once. */
  reference?: string;
};

type NewOrder = Pick<Order, 'type' | 'amount'> & Partial<Pick<Order, 'details'>>;
type NewPayment = Pick<Payment, 'method' | 'reference'> & Partial<Pick<Payment, 'amount'>>;

const FIRST_ORDER = 5001;

/** Whether an order still takes money. After a payment that failed there may be another one. */
export const isOpen = ({ state }: Order) => state === 'PENDING' || state === 'FAILED';

/** Payments name an order by its id. Users, couriers and whoever reads the stored order know it by this number. */
export const numberOf = ({ id }: Order) => String(id + 700_000);

/** What an order lacks: nothing, when it has become cheaper than what is paid of it. */
export const dueOf = ({ amount, paid }: Order) => Math.max(0, amount - paid);

const checkAmount = (amount: number) => amount >= 0 || refuse(400, `${amount} is no amount of money`);

/** All money that moves, the oldest first. Every service writes here, and a journey about money ends here. */
export class Book {
  readonly movements: Movement[] = [];
  readonly orders: Order[] = [];
  readonly payments: Payment[] = [];

  constructor(private readonly state: State) {}

  credit(person: Person, amount: number, reason: string, bonus = 0) {
    [amount, bonus].forEach(checkAmount);
    this.move(person, { amount, bonus, reason });
    // The charging system opens a barred line when it is topped up.
    if (person.line === 'barred') person.line = 'active';
  }

  /** Takes from the bonus first, which counts only beside money. False, and nothing is taken, when that is short. */
  charge(person: Person, price: number, reason: string) {
    checkAmount(price);
    const spendable = person.balance > 0 ? person.balance + person.bonus : 0;
    if (spendable < price) return false;
    const fromBonus = Math.min(person.bonus, price);
    // Written as differences, because -0 is not 0 to a journey's comparison.
    this.move(person, { amount: fromBonus - price, bonus: 0 - fromBonus, reason });
    return true;
  }

  /** An order that waits for its payment. */
  place({ user }: Person, { type, amount, details = {} }: NewOrder) {
    checkAmount(amount);
    const id = FIRST_ORDER + this.orders.length;
    const order: Order = { id, user, type, amount, paid: 0, state: 'PENDING', details };
    this.orders.push(order);
    return order;
  }

  /** Pays a part of an order, or all that is left. A voucher may be worth more than that. */
  pay(order: Order, { method, reference, amount = dueOf(order) }: NewPayment) {
    if (reference && this.payments.some(known => known.orderId === order.id && known.reference === reference))
      return;
    if (!isOpen(order)) refuse(409, `the order ${order.id} is ${order.state} and takes no payment`);
    checkAmount(amount);
    this.payments.push({
      orderId: order.id,
      user: order.user,
      method,
      amount,
      ...(reference && { reference }),
    });
    order.paid += amount;
    if (order.paid < order.amount) return;
    order.state = 'PAID';
    for (const follow of whenPaid) follow(order, this.state.customer(order.user), this.state);
  }

  /** An order that is paid from the balance at once; none when the money is short. */
  buy(person: Person, wanted: NewOrder) {
    if (!this.charge(person, wanted.amount, wanted.type)) return undefined;
    const order = this.place(person, wanted);
    this.pay(order, { method: 'BALANCE' });
    return order;
  }

  order(id: string | number) {
    return this.orders.find(order => order.id === Number(id));
  }

  /** Somebody's newest order of one of these types. */
  lastOrder({ user }: Person, ...types: string[]) {
    return this.orders.findLast(order => order.user === user && types.includes(order.type));
  }

  /** Somebody's page of the book, by number or any other id. */
  of(id: string) {
    const { user, balance, bonus } =
      this.state.byUserId(id) ?? this.state.find(id) ?? refuse(404, `nobody is ${id}`);
    const own = <Entry extends { user: string }>(entries: Entry[]) =>
      entries.filter(entry => entry.user === user);
    return {
      balance,
      bonus,
      movements: own(this.movements),
      orders: own(this.orders),
      payments: own(this.payments),
    };
  }

  private move(person: Person, movement: Omit<Movement, 'user'>) {
    person.balance += movement.amount;
    person.bonus += movement.bonus;
    this.movements.push({ user: person.user, ...movement });
  }
}
