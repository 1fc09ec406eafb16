import { CARDS } from '../outside/cardGateway';
import { plan, subscriber } from '../person';
import { planning } from '../planning';
import { withCards } from '../services/savedCards';

const hardlyUsed = { left: { data: 0.9, voice: 0.9, sms: 1 } };

export const people = () => [
  subscriber(
    '7701000101',
    'Rami Fuad Sami Hadi',
    'a large plan, hardly used, money for three months and a preferred card',
    { plan: plan('4', hardlyUsed), balance: 100_000 },
    withCards(CARDS.visa),
  ),
  subscriber(
    '7701000102',
    'Lana Kawa Aram Said',
    'another plan waits for next month',
    planning.of({ nextMonth: '4' }),
  ),
  subscriber(
    '7701000103',
    'Samir Adnan Walid Taha',
    'three months are paid for and wait',
    planning.of({ nextMonth: '104' }),
  ),
  subscriber('7701000104', 'Hana Raad Salam Abid', 'a plan that will not renew', {
    plan: plan('2', { ends: true }),
  }),
  subscriber(
    '7701000105',
    'Firas Nazar Imad Khalil',
    'no plan, and a discount of 20 % on the next',
    { plan: null, balance: 40_000 },
    planning.of({ discount: 20 }),
  ),
  subscriber('7701000106', 'Dina Luay Maher Jawad', 'a bonus, and no money beside it', {
    balance: 0,
    bonus: 5000,
  }),
  subscriber('7701000107', 'Aram Goran Hiwa Rauf', 'Unlimited+', { plan: plan('8', hardlyUsed) }),
  subscriber('7701000108', 'Noor Hazim Qasim Ridha', 'no plan, and a debt', {
    plan: null,
    endedPlans: [{ combinationId: '2' }],
    balance: -20_000,
  }),
];
