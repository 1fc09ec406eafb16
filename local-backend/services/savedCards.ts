import { answer, refuse } from '../answers';
import { anything, flag, json, jsonOf, listOf, record } from '../fields';
import type { Card } from '../outside/cardGateway';
import { mine, type Person, trait } from '../person';
import { gateway, get, put, remove } from '../routes';

type Saved = Card & { id: string; preferred: boolean };

export const cardsOf = trait(() => ({ cards: [] as Saved[], everSaved: 0 }));

/** Saved again, a card takes the place of its older copy. Somebody's only card is his preferred one. */
export const saveCard = (person: Person, card: Card, isPreferred = false) => {
  const kept = cardsOf(person);
  const others = kept.cards.filter(({ cardNumber }) => cardNumber !== card.cardNumber);
  const preferred = isPreferred || !others.some(other => other.preferred);
  if (preferred) for (const other of others) other.preferred = false;
  kept.everSaved += 1;
  kept.cards = [...others, { ...card, id: `card-${person.phoneNo}-${kept.everSaved}`, preferred }];
};

/** For somebody in `people/`: the first card is the preferred one. */
export const withCards =
  (...numbers: string[]) =>
  (person: Person) => {
    const nameOnCard = `${person.firstName} ${person.lastName}`;
    for (const cardNumber of numbers) saveCard(person, { nameOnCard, cardNumber, month: '03', year: '39' });
  };

const asListed = ({ id, preferred, nameOnCard, cardNumber, month, year }: Saved) => ({
  id,
  preferred,
  name: nameOnCard,
  paymentMethodDetail: {
    maskedCardNumber: `${cardNumber.slice(0, 6)}xxxxxx${cardNumber.slice(-4)}`,
    brand: cardNumber.startsWith('5') ? 'MASTERCARD' : 'VISA',
    expiryMonth: String(Number(month)),
    expiryYear: year,
  },
});

const ADDRESS = '/payment-management/user/{0}/payment-method';
const newOrder = jsonOf(listOf(record({ id: anything, preferred: flag, paymentMethodDetail: record({}) })));

export const savedCards = gateway('paymentmanagement', [
  get(ADDRESS, ({ params: [id], me }) => mine(id, me) && cardsOf(me).cards.map(asListed)),

  put(ADDRESS, newOrder, ({ params: [id], me, body }) => {
    mine(id, me);
    const kept = cardsOf(me);
    if (body.filter(({ preferred }) => preferred).length !== 1) refuse(400, 'one preferred card wanted');
    if (body.length !== kept.cards.length) return answer(409, { message: 'CARDS_CHANGED' });
    kept.cards = body.map(({ id, preferred }) => ({
      ...(kept.cards.find(card => card.id === id) ?? refuse(404, `no card ${id}`)),
      preferred,
    }));
    return kept.cards.map(asListed);
  }),

  remove(ADDRESS, json({ id: anything }), ({ params: [id], me, body }) => {
    mine(id, me);
    const kept = cardsOf(me);
    if (!kept.cards.some(card => card.id === body.id)) return answer(404, { message: 'NO_SUCH_CARD' });
    kept.cards = kept.cards.filter(card => card.id !== body.id);
    if (kept.cards.length && !kept.cards.some(card => card.preferred)) kept.cards[0].preferred = true;
    return {};
  }),
]);
