import { answer } from '../answers';
import { json, oneOf, text } from '../fields';
import { hints } from '../hints';
import { gateway, get, put } from '../routes';

export const STORE_SIMS = {
  normal: '8996400000000000001',
  eSim: '8996400000000000002',
  portIn: '8996400000000000003',
  checkPending: '8996400000000000004',
};

const refused = (status: string) => ({ error: true, errorResponse: { status } });

const usable: Record<string, object> = {
  [STORE_SIMS.normal]: { error: false, requestType: 'I_HAVE_AN_QELO_SIM' },
  [STORE_SIMS.eSim]: { error: false, requestType: 'I_HAVE_AN_QELO_SIM', vendorRef: 'ESIM' },
  [STORE_SIMS.portIn]: { error: false, requestType: 'KIVO_TO_QELO_I_HAVE_AN_QELO_SIM', vendorRef: 'SIM' },
};

export const isStoreSim = (iccid: string) => Object.hasOwn(usable, iccid);

export const storeSims = gateway('inventory', [
  get('/inventory/sim/validate?iccid={0}', ({ params: [iccid] }) => {
    if (isStoreSim(iccid)) return usable[iccid];
    return refused(iccid === STORE_SIMS.checkPending ? 'INITIAL_KYC_PENDING' : 'NOT_FOUND');
  }),

  put(
    '/inventory/sim/{0}',
    json({ externalId: text, msisdn: text, state: oneOf('ALLOTTED') }),
    ({ params: [iccid], body }) =>
      isStoreSim(iccid) ? { iccid, ...body } : answer(404, { status: 'NOT_FOUND' }),
  ),
]);

export const storeSimHints = hints('SIM cards from a store (any other code is unknown)', [
  [STORE_SIMS.normal, 'for a new number'],
  [STORE_SIMS.eSim, 'an eSIM for a new number'],
  [STORE_SIMS.portIn, 'for a Kivo number'],
  [STORE_SIMS.checkPending, 'its identity check is still pending'],
]);
