import { answer, refuse } from '../answers';
import { oneOf } from '../fields';
import { addToHistory } from '../history';
import type { Person } from '../person';
import { gateway, get } from '../routes';
import type { State } from '../state';
import { simProducts } from './simCatalogue';

const [card, embedded] = simProducts;

const PRICES = {
  SIM: { code: 'simswap', name: card.name, price: 5000, currency: 'IQD' },
  eSIM: { code: 'esimswap', name: embedded.name, price: 10_000, currency: 'IQD' },
};

export const swapPrices = gateway('productcatalog/cache', [
  get('/product/simswap', () => Object.values(PRICES)),
]);

/** The order pays for itself: from the balance, or by the promise of cash. */
export const orderSwap = ({ book }: State, person: Person, details: Record<string, any>) => {
  const { price: amount } = PRICES[oneOf('SIM', 'eSIM')(details.orderItems[0]?.productValue, 'productValue')];
  const isCash = oneOf('TOPUP', 'COD')(details.paymentMode, 'paymentMode') === 'COD';
  const { delivery } = person;
  if (details.finalPrice !== amount) refuse(400, `the swap costs ${amount}, not ${details.finalPrice}`);
  if (person.activationStatus === 'SIM_SWAP') refuse(409, 'a swap is under way');
  if (delivery?.orderType !== 'SIM_SWAP' || !delivery.deliverOn || delivery.status)
    refuse(409, 'no slot is reserved');

  const wanted = { type: 'SIM_SWAP', amount, details };
  const order = isCash ? book.place(person, wanted) : book.buy(person, wanted);
  if (!order) throw answer(400, { status: 'INSUFFICIENT_BALANCE' });
  if (isCash) book.pay(order, { method: 'CASH' });
  else addToHistory(person, 'simSwapList', { amount });

  person.activationStatus = 'SIM_SWAP';
  person.kyc = { ...person.kyc, requestType: 'SIM_SWAP' };
  return order;
};
