import { answer } from '../answers';
import { mine, trait } from '../person';
import { gateway, get } from '../routes';

/** A subscriber's postal address; all of its fields are texts. */
export const postal = trait(() => ({ address: null as Record<string, string> | null }));

export const userAddress = gateway('user', [
  get('/users/address?user={0}', ({ params: [user], me }) => {
    mine(user, me);
    return postal(me).address ?? answer(404, { status: 'NOT_FOUND' });
  }),
]);
