import { answer } from '../answers';
import { priced } from '../carts';
import { given, json, listOf, record, text } from '../fields';
import { gateway, get, post } from '../routes';

export const cart = gateway('cart', [
  get('/cart/{0}/items', ({ state, params: [userId] }) => state.byUserId(userId)?.cart ?? answer(404, {})),
  post(
    '/cart/items',
    json({
      userId: text,
      items: listOf(record({ productType: text, productId: given, finalPrice: given })),
    }),
    ({ state, body }) => (state.customer(body.userId).cart = priced(body)),
  ),
]);
