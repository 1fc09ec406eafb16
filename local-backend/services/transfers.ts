import { catalogueItems, usageAnswer } from '../additions';
import { answer, refuse } from '../answers';
import { findPlan, megabytesOf } from '../catalogue';
import { isRightCode, sendCode, useUpCode } from '../codes';
import { type Field, json, listOf, number, oneOf, record, text } from '../fields';
import { mine, type Person } from '../person';
import { gateway, get, post } from '../routes';
import type { State } from '../state';
import { subscriberOf, transfers } from '../transfers';

const CREDIT_LIMIT = 50_000;
const DATA_LIMIT = 5 * 1024;
const FEE = 250;

/** The charging system's results. */
const DONE = { Result: 0 };
const SHORT = { Result: 38, ResultText: 'Credit limit reached' };

catalogueItems.push({
  CatalogItemId: '169',
  TemplateAttr: { OfferType: 'Credit transfer', ServiceFee: String(FEE) },
  MetadataList: [],
});

const planData = ({ plan }: Person) => (plan ? megabytesOf(findPlan(plan.combinationId)!.data) : 0);
const dataLeft = (person: Person) => Math.round(planData(person) * (person.plan?.left.data ?? 0) * 10) / 10;

usageAnswer.add(person => ({
  monthlyAvailableAmount: String(CREDIT_LIMIT - transfers(person).creditSent),
  totalDataBalanceTransfered: transfers(person).dataSent,
  totalDataBalanceLeft: dataLeft(person),
}));

const parties = { Amount: number, ChannelId: oneOf('APP'), SourceMSISDN: text, TargetMSISDN: text };
const giftOf = <Entry>(entry: Field<Entry>) => json({ OfferRequestArray: listOf(entry) });

const creditGift = giftOf(
  record({
    CatalogItemId: oneOf('169'),
    Attr: record({ ...parties, CurrencyGrant: number, CurrencyCharge: number }),
  }),
);
const dataGift = giftOf(
  record({
    CatalogItemId: oneOf('512'),
    endTime: text,
    Attr: record({ ...parties, DataGrant: number, DataCharge: text }),
  }),
);

type Parties = { SourceMSISDN: string; TargetMSISDN: string };

const receiverOf = (state: State, me: Person, { SourceMSISDN, TargetMSISDN }: Parties) => {
  if (SourceMSISDN !== me.phoneNo) refuse(403, 'a gift from the number of somebody else');
  if (TargetMSISDN === me.phoneNo) refuse(400, 'a gift to oneself');
  const receiver = subscriberOf(state, TargetMSISDN);
  if (!receiver) throw answer(400, { status: 'NOT_AN_QELO_CUSTOMER' });
  if (receiver.line !== 'active' || !transfers(receiver).canReceive)
    throw answer(400, { status: 'LINE_CANNOT_RECEIVE_TRANSFER' });
  return receiver;
};

const remember = (me: Person, kind: 'credit' | 'data', { phoneNo }: Person) =>
  transfers(me)[kind].unshift({ targetMsisdn: phoneNo, eventTime: new Date().toISOString() });

/** The "+" of the offset is not encoded, and arrives as a blank. */
const instant = (date: string) =>
  /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d[ -]\d\d:\d\d$/.test(date)
    ? Date.parse(date.replace(' ', '+'))
    : refuse(400, `"${date}" is no time with an offset`);

export const gifts = gateway('myplan', [
  post('/transfer/gift/credit', creditGift, ({ body, me, state }) => {
    const [{ Attr }] = body.OfferRequestArray;
    const { Amount: amount, CurrencyGrant, CurrencyCharge } = Attr;
    if (amount <= 0 || amount % 1000 || CurrencyGrant !== amount || CurrencyCharge !== amount)
      refuse(400, 'three equal amounts in whole thousands wanted');
    transfers(me).announced = { target: receiverOf(state, me, Attr).phoneNo, amount };
    sendCode(state, me.phoneNo);
    return { status: 'OTP_SENT' };
  }),

  post('/transfer/credit?otp={0}', creditGift, ({ params: [code], body, me, state }) => {
    const [{ Attr }] = body.OfferRequestArray;
    const receiver = receiverOf(state, me, Attr);
    const given = transfers(me);
    const { announced } = given;
    if (!announced || !isRightCode(state, me.phoneNo, code)) return answer(400, { status: 'OTP_MISMATCH' });
    const { amount, target } = announced;
    if (amount !== Attr.Amount || target !== receiver.phoneNo) refuse(400, 'not the gift that was announced');
    useUpCode(state, me.phoneNo);
    given.announced = undefined;

    const isAllowed = amount <= me.balance && given.creditSent + amount <= CREDIT_LIMIT;
    if (!isAllowed || !state.book.charge(me, amount + FEE, 'CREDIT_TRANSFER'))
      return { ResponseList: [DONE, SHORT] };
    state.book.credit(receiver, amount, 'CREDIT_TRANSFER');
    given.creditSent += amount;
    remember(me, 'credit', receiver);
    return { ResponseList: [DONE, DONE] };
  }),

  post('/transfer/gift/data', dataGift, ({ body, me, state }) => {
    const [{ Attr }] = body.OfferRequestArray;
    const { Amount: amount, DataGrant, DataCharge } = Attr;
    if (!/^\d+(\.\d)?$/.test(DataCharge) || Number(DataCharge) !== amount || DataGrant !== amount)
      refuse(400, 'three equal amounts with one decimal at most wanted');
    const receiver = receiverOf(state, me, Attr);
    const given = transfers(me);
    const dataSent = Math.round((given.dataSent + amount) * 10) / 10;
    if (!me.plan || amount > dataLeft(me) || dataSent > DATA_LIMIT) return { ResponseList: [SHORT] };

    me.plan.left.data -= amount / planData(me);
    const { total = 0, left = 0 } = receiver.boosters.data ?? {};
    receiver.boosters = { ...receiver.boosters, data: { total: total + amount, left: left + amount } };
    given.dataSent = dataSent;
    remember(me, 'data', receiver);
    return { ResponseList: [{ Result: '0' }] };
  }),

  get('/transfer/details?msisdn={0}&startDate={1}&endDate={2}', ({ params: [msisdn, ...dates], me }) => {
    mine(msisdn, me);
    const [start, end] = dates.map(instant);
    const within = (kind: 'credit' | 'data') =>
      transfers(me)[kind].filter(
        ({ eventTime }) => Date.parse(eventTime) >= start && Date.parse(eventTime) <= end,
      );
    return { creditTransferResponse: within('credit'), dataTransferResponse: within('data') };
  }),
]);
