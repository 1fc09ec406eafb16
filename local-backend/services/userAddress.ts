import { answer, refuse } from '../answers';
import { anyText, json, optional, text } from '../fields';
import { mine, trait } from '../person';
import { gateway, get, put } from '../routes';

/** A subscriber's postal address; all of its fields are texts. */
export const postal = trait(() => ({ address: null as Record<string, string> | null }));

/** For somebody in `people/`: a flat in Baghdad. */
export const livingAt = (building: string, apartment: string) =>
  postal.of({
    address: {
      apartment,
      building,
      street: 'Al Kindi Street',
      province: 'Mansour',
      city: 'Baghdad',
      zip: '10013',
      country: 'Iraq',
      latitude: '33.3118',
      longitude: '44.3628',
    },
  });

export const userAddress = gateway('user', [
  get('/users/address?user={0}', ({ params: [user], me }) => {
    mine(user, me);
    return postal(me).address ?? answer(404, { status: 'NOT_FOUND' });
  }),

  put(
    '/users/address',
    json({
      userId: text,
      street: anyText,
      building: anyText,
      apartment: anyText,
      latitude: optional(text),
      longitude: optional(text),
    }),
    ({ me, body }) => {
      mine(body.userId, me);
      if ([body.latitude, body.longitude].some(degrees => degrees && !Number(degrees)))
        refuse(400, 'no point');
      return (postal(me).address = body as Record<string, string>);
    },
  ),
]);
