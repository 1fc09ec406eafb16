import { answer, refuse } from '../answers';
import { goOnVerifying } from '../kivo';
import { gateway, get } from '../routes';

export const kyc = gateway('kyc', [
  get('/kyc/details?userId={0}', ({ params: [user], me }) => {
    if (user !== me.user) return refuse(403, 'the documents of somebody else');
    goOnVerifying(me);
    return me.kyc ?? answer(404, { status: 'NOT_FOUND' });
  }),
]);
