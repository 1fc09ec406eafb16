import { refuse } from '../answers';
import { gateway, get } from '../routes';

/** Nobody has saved a card yet. */
export const savedCards = gateway('paymentmanagement', [
  get('/payment-management/user/{0}/payment-method', ({ params: [id], me }) =>
    id === me.externalID ? [] : refuse(403, 'the cards of somebody else'),
  ),
]);
