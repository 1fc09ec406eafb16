import { newcomer } from '../newcomers';
import { CARDS } from '../outside/cardGateway';
import { subscriber } from '../person';
import { withCards } from '../services/savedCards';

export const people = () => [
  subscriber('7701000601', 'Aya Adil Amir Ali', 'one saved card', withCards(CARDS.visa)),
  subscriber(
    '7701000602',
    'Basim Adil Amir Ali',
    'three saved cards; the bank declines the last',
    withCards(CARDS.visa, CARDS.mastercard, CARDS.declined),
  ),
  newcomer('7701000603', 'Jana Adil Amir Ali', 'holds a SIM, and may pay it with vouchers', {
    stage: 'CHECKOUT',
    journeyType: 'QELO_SIM',
  }),
];
