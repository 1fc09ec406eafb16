import { answer } from '../answers';
import { json, listOf, record, text } from '../fields';
import { gateway, get, post } from '../routes';
import { memory } from '../state';

type Cart = { userId: string; items: { productType: string }[] };

/** By user id. */
const carts = memory(() => new Map<string, Cart>());

export const cart = gateway('cart', [
  get('/cart/{0}/items', ({ state, params: [userId] }) => carts(state).get(userId) ?? answer(404, {})),
  post(
    '/cart/items',
    json({ userId: text, items: listOf(record({ productType: text })) }),
    ({ state, body }) => {
      carts(state).set(body.userId, body);
      return body;
    },
  ),
]);
