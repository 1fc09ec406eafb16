import { cartLine, priced } from '../carts';
import { withDelivery } from '../deliveries';
import { lineOrderOf, newcomer, type Progress } from '../newcomers';
import { daysFromNow, type Difference, type Name } from '../person';
import { lastCheck } from '../services/checkout';

const atCheckout = (
  number: string,
  name: Name,
  shows: string,
  progress: Partial<Progress>,
  ...differences: Difference[]
) =>
  newcomer(
    number,
    name,
    `checkout: ${shows}`,
    { stage: 'CHECKOUT', lines: [sim], ...progress },
    ...differences,
  );

const sim = cartLine('SIM', 'SIM', 0, { eSIM: 'false' });
const esimInStore = cartLine('SIM', 'ESIM_IN_STORE', 0, { eSIM: 'true' });

const addOn = (id: string, planName: string, price: number) =>
  cartLine('ADD_ON', id, price, {
    addOnsTypes: 'ADD_ON',
    planName,
    planName_en: planName,
    cyclePeriod: '2',
    cyclePeriodInterval: '30',
  });

const allExtras = [
  cartLine('SIM', 'ESIM', 10_000, { eSIM: 'true' }),
  addOn('600', 'Extra data 2GB', 3000),
  addOn('601', 'Video without end', 5000),
  { ...cartLine('TOP_UP', 0, 10_000, { planName: 'Top-up 5-10k' }), finalPrice: 0 },
];

const yesterday = () => ({
  date: daysFromNow(-1).toISOString().slice(0, 10),
  slot: { start: '08:00:00', end: '10:00:00' },
});

const withExpiredCode: Difference = person =>
  (person.cart = priced({ ...person.cart!, couponCode: 'LASTCALL' }));

const paid: Difference = (person, state) => {
  state.book.pay(lineOrderOf(state, person)!, { method: 'CARD' });
  person.journey.currentStage = 'CHECKOUT';
};

const cancelled: Difference = (person, state) => {
  lineOrderOf(state, person)!.state = 'CANCELLED';
  withDelivery({ paymentMode: 'CARD' })(person);
};

export const people = () => [
  atCheckout('7701000501', 'Dana Kamal Yasin Omar', 'a delivery', {}),
  atCheckout('7701000502', 'Hiba Kamal Yasin Omar', 'a pickup', {
    deliveryType: 'STORE_PICKUP',
    lines: [esimInStore],
  }),
  atCheckout('7701000503', 'Rami Kamal Yasin Omar', 'a SIM from a store', { journeyType: 'QELO_SIM' }),
  atCheckout('7701000504', 'Zaid Kamal Yasin Omar', 'the fullest order', {
    plan: '104',
    category: 'GOLD',
    lines: allExtras,
  }),
  atCheckout('7701000505', 'Lina Kamal Yasin Omar', 'the trial week, without codes', { plan: '900' }),
  atCheckout(
    '7701000506',
    'Saif Kamal Yasin Omar',
    'a slot gone by',
    {},
    withDelivery({ deliverOn: yesterday() }),
  ),
  atCheckout(
    '7701000507',
    'Rana Kamal Yasin Omar',
    'the number is lost',
    {},
    lastCheck.of({ isNumberLost: true }),
  ),
  atCheckout(
    '7701000508',
    'Anas Kamal Yasin Omar',
    'the account is shut',
    {},
    lastCheck.of({ isDisabled: true }),
  ),
  atCheckout('7701000509', 'Reem Kamal Yasin Omar', 'a code that has expired', {}, withExpiredCode),
  atCheckout(
    '7701000511',
    'Mina Kamal Yasin Omar',
    'a paid order was cancelled',
    { hasOrder: true },
    paid,
    cancelled,
  ),
  atCheckout(
    '7701000512',
    'Firas Kamal Yasin Omar',
    'a Kivo number, identity not yet checked',
    { journeyType: 'KIVO_MNP' },
    { kyc: { personalDetailsVerificationStatus: 'INPROGRESS' } },
  ),
];
