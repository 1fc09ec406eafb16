import { answer, refuse } from '../answers';
import { json, oneOf, text } from '../fields';
import { lineOrderOf } from '../newcomers';
import { giveUpVisit } from '../orderWalk';
import { mine, type Person } from '../person';
import { gateway, post } from '../routes';
import type { State } from '../state';
import { ownerOf } from './delivery';

/** Once only, and not after the courier has set out. */
const callOff = (person: Person, state: State) => {
  const record = person.delivery ?? person.pickup;
  if (record?.userCancelled) throw answer(400, { status: 'REQUEST_REJECTED' });
  if (record?.irmTriggerReceived || ['OUT_FOR_DELIVERY', 'DELIVERED'].includes(record?.status)) {
    throw answer(409, { status: 'CONFLICT' });
  }
  if (record) Object.assign(record, { status: 'CANCELLED', userCancelled: true });
  giveUpVisit(person, state);
  return {};
};

export const cancelDelivery = gateway('delivery', [
  post('/delivery/cancelorder?user={0}', ({ state, me, params: [email], headers }) => {
    if (headers['content-type'] !== 'application/json') refuse(415, 'application/json wanted');
    mine(email, me);
    return me.delivery ? callOff(me, state) : answer(404, { status: 'NOT_FOUND' });
  }),
]);

const cancelBody = json({
  email: text,
  userId: text,
  orderType: oneOf('CANCEL_ORDER'),
  orderSubType: oneOf('STORE_PICKUP', 'NEW_TO_CLIENT', 'HAVE_A_SIM', 'SIM_SWAP'),
  note: text,
});

export const cancelOrder = gateway('productorder', [
  post('/productorder/cancel', cancelBody, call => {
    const { state, body } = call;
    const person = ownerOf(call, body.email);
    const isSwap = person.delivery?.orderType === 'SIM_SWAP';
    const userId = isSwap ? person.externalID : person.user;
    const newLine = person.pickup ? 'STORE_PICKUP' : person.delivery ? 'NEW_TO_CLIENT' : 'HAVE_A_SIM';
    oneOf(isSwap ? 'SIM_SWAP' : newLine)(body.orderSubType, 'orderSubType');
    oneOf(userId)(body.userId, 'userId');
    if (isSwap) return callOff(person, state);

    const order = lineOrderOf(state, person) ?? refuse(404, 'there is no order');
    callOff(person, state);
    order.state = 'CANCELLED';
    return {};
  }),
]);
