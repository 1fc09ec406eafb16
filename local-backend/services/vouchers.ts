import { refuse } from '../answers';
import { anything, flag, json, oneOf, optional, text } from '../fields';
import { hints } from '../hints';
import { checkCodes, isForLine, orderOf, takeMoney } from '../paying';
import { mine } from '../person';
import { gateway, put } from '../routes';
import { memory } from '../state';

/** What vouchers are worth, by their first four digits. */
const VALUES: Record<string, number | undefined> = {
  5000: 5000,
  1000: 10_000,
  2500: 25_000,
  7777: 5000,
  6666: 5000,
};
const USED = '6666';
const SPOILT = '7777';
const WRONG_PINS_ALLOWED = 5;

export const voucherHints = hints('Vouchers (these four digits and any twelve more; each PIN is good once)', [
  ['5000', '5,000 IQD'],
  ['1000', '10,000 IQD'],
  ['2500', '25,000 IQD'],
  [USED, 'is used up'],
  [SPOILT, 'is found good, and then refused'],
  ['others', `are unknown; ${WRONG_PINS_ALLOWED} bad ones in a row block the number`],
]);

const redeemed = memory(() => new Set<string>());
const wrongPins = memory(() => new Map<string, number>());

const voucherCall = json({
  sourceMsisdn: oneOf('457959946'),
  targetMsisdn: text,
  voucherPin: text,
  action: oneOf('QUERY', 'RECHARGE'),
  catalogId: oneOf('27'),
  userId: optional(text),
  orderId: anything,
  voucherAmount: anything,
  journeyType: optional(oneOf('ONBOARDING', 'IN_APP')),
  couponCode: optional(text),
  promoCode: optional(text),
  isVoucherUsed: optional(flag),
});

export const vouchers = gateway('myplan', [
  put('/my-plan/voucher', voucherCall, ({ state, body }) => {
    const { targetMsisdn, voucherPin: pin } = body;
    const wrong = wrongPins(state).get(targetMsisdn) ?? 0;
    if (wrong >= WRONG_PINS_ALLOWED) return { result: 1, _resultCode: -1, _resultText: '180' };

    const amount = /^\d{16}$/.test(pin) ? VALUES[pin.slice(0, 4)] : undefined;
    const isUsed = pin.startsWith(USED) || redeemed(state).has(pin);
    wrongPins(state).set(targetMsisdn, amount && !isUsed ? 0 : wrong + 1);
    if (!amount) return { result: 4 };
    if (isUsed) return { result: 6, CardStatus: 'Used' };
    if (body.action === 'QUERY') return { result: 0, CardStatus: 'Activated', Amount: String(amount) };

    const order = orderOf(state, body.orderId);
    for (const id of [targetMsisdn, text(body.userId, 'userId')]) mine(id, state.customer(order.user));
    if (body.journeyType !== (isForLine(order) ? 'ONBOARDING' : 'IN_APP'))
      refuse(400, 'the wrong journeyType');
    if (Number(body.voucherAmount) !== amount) refuse(400, `the voucher is worth ${amount}`);
    // Whoever has begun to pay keeps his code.
    if (!body.isVoucherUsed) checkCodes(body);
    if (pin.startsWith(SPOILT)) return { result: '6' };
    redeemed(state).add(pin);
    takeMoney(state, order, { method: 'VOUCHER', amount, reference: pin });
    return { result: '0' };
  }),
]);
