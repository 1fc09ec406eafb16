import { answer, refuse } from '../answers';
import { isRightCode, sendCode, useUpCode } from '../codes';
import { anyText, json, oneOf, text } from '../fields';
import { hints } from '../hints';
import { conflict, verification } from '../kivo';
import { mine } from '../person';
import { gateway, get, post, put, remove } from '../routes';

const KEPT: Record<string, { txt: string; why: string; customerType?: string }> = {
  7710000019: { txt: '20', why: 'a company line', customerType: 'Corporation' },
  7710000020: { txt: '20', why: 'postpaid' },
  7710000021: { txt: '21', why: 'its tariff' },
  7710000022: { txt: '22', why: 'not eligible' },
  7710000023: { txt: '23', why: 'not eligible, by another code' },
  7710000024: { txt: '24', why: 'no balance' },
  7710000026: { txt: '26', why: 'younger than two months' },
  7710002426: { txt: '24||26', why: 'two reasons' },
};

export const portability = gateway('mnp', [
  get('/mnp/validateSubscriber?msisdn={0}&appId={1}', ({ params: [msisdn], state }) => {
    if (!/^7\d{9}$/.test(msisdn)) return answer(400, { status: 'INVALID_MSISDN_NUMBER' });
    // A subscriber asks here too, for the code of a transfer.
    if (!msisdn.startsWith('77') && !state.find(msisdn)) return answer(400, { status: 'INVALID_SUBSCRIBER' });
    sendCode(state, msisdn);
    return { status: 'SUCCESS' };
  }),

  post(
    '/mnp/validate',
    json({ mobileNumber: text, otp: text, sentSMS: oneOf(true), template: oneOf('MNPPORT') }),
    ({ state, body: { mobileNumber, otp } }) => {
      if (!isRightCode(state, mobileNumber, otp)) return answer(400, { status: 'OTP_MISMATCH' });
      useUpCode(state, mobileNumber);
      const { txt = '', customerType = 'Individual' } = KEPT[mobileNumber] ?? {};
      return { txt, customerType };
    },
  ),
]);

export const applicants = gateway('user', [
  remove('/user/deregister/{0}', ({ state, params: [id] }) => {
    const person = state.byUserId(id);
    if (!person) return answer(404, { status: 'NOT_FOUND' });
    if (!conflict(person).canBeDropped) return refuse(403, `${id} may not be dropped`);
    state.people.splice(state.people.indexOf(person), 1);
    return { deregister: 'Success' };
  }),

  put(
    '/user/mnp/profile',
    json({
      dob: text,
      email: text,
      firstName: text,
      lastName: anyText,
      middleName1: anyText,
      middleName2: anyText,
    }),
    ({ me, body: { dob, email, firstName, lastName, middleName1, middleName2 } }) => {
      mine(email, me);
      if (!/^\d\d\/\d\d\/\d{4}$/.test(dob)) return refuse(400, `dob: "${dob}" is no date`);
      Object.assign(me, { dob, firstName, lastName, name2: middleName1, name3: middleName2 });
      const check = verification(me);
      Object.assign(check, { count: check.count + 1, statuses: [...check.afterCorrection] });
      me.kyc = { ...me.kyc, personalDetailsVerificationStatus: 'INPROGRESS' };
      return answer(204);
    },
  ),
]);

export const journeySwitch = gateway('onboarding', [
  put('/onboarding/journey', json({ userId: text, msisdn: text }), ({ me, body }) => {
    mine(body.userId, me);
    mine(body.msisdn, me);
    Object.assign(me.journey, { journeyType: 'JOIN_QELO', currentStage: 'SELECT_MSISDN' });
    me.kyc = null;
    return {};
  }),
]);

export const kivoHints = hints('Kivo numbers to bring along', [
  ['07712345678', 'moves, as does any other that begins with 077'],
  ['07501234567', "is none of Kivo's"],
  ...Object.entries(KEPT).map(([number, { why }]): [string, string] => [
    `0${number}`,
    `Kivo keeps it: ${why}`,
  ]),
  ['07701000901', 'registered before, which can be dropped; so can …902, a social account; …903 cannot'],
]);
