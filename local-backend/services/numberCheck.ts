import { answer } from '../answers';
import { sendCode } from '../codes';
import { gateway, get } from '../routes';

export const numberCheck = gateway('mnp', [
  get('/mnp/validateSubscriber?msisdn={0}&appId={1}', ({ params: [msisdn], state }) => {
    if (!/^7\d{9}$/.test(msisdn)) return answer(400, { status: 'INVALID_MSISDN_NUMBER' });
    sendCode(state, msisdn);
    return { status: 'SUCCESS' };
  }),
]);
