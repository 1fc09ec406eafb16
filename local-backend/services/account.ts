import { answer, refuse } from '../answers';
import { anyText, json, oneOf, optional, record, text } from '../fields';
import { hints } from '../hints';
import { firstSignIn } from '../identity';
import { journeyType } from '../newcomers';
import { isLostLate } from '../numberPool';
import { hasFormOfPassword } from '../person';
import { provision } from '../provisioning';
import { gateway, get, post } from '../routes';
import { isStoreSim } from './storeSims';

const refusedDomains: Record<string, string> = {
  'throwaway.com': 'EMAIL_NOT_ALLOWED',
  'nowhere.com': 'EMAIL_NOT_DELIVERABLE',
};
const SLOW_DOMAIN = 'slow.com';

const details = {
  title: oneOf(''),
  name1: text,
  name2: anyText,
  name3: anyText,
  name4: anyText,
  email: text,
  dateOfBirth: optional(text),
  password: anyText,
  msisdn: text,
  registrationId: text,
  journeyType,
  userId: text,
};

const activation = json({
  ...details,
  loginProvider: optional(oneOf('google', 'facebook', 'apple')),
  userJourney: journeyType,
  language: oneOf('en', 'ar', 'ku'),
  notification: record({}),
  iccid: anyText,
});

const alreadyExists = () => answer(409, { status: 'USER_ALREADY_EXISTS' });

export const accounts = gateway('user', [
  get('/user/check/register?email={0}', ({ state, params: [email] }) => {
    const error = refusedDomains[email.split('@')[1]];
    return error ? answer(400, { error }) : Boolean(state.find(email));
  }),

  get('/user/status?id={0}&msisdn={1}', ({ state, params: [id, msisdn] }) => ({
    disabled: state.customer(id).phoneNo !== msisdn || isLostLate(msisdn),
  })),

  post('/user/register', json(details), ({ state, body }) => (state.find(body.email) ? alreadyExists() : {})),

  post('/user/activate/v2', activation, ({ state, body }) => {
    const person = state.byUserId(body.userId);
    if (!person || person.phoneNo !== body.msisdn)
      return refuse(400, `${body.msisdn} is not this user's number`);
    if (body.loginProvider ? body.password : !hasFormOfPassword(body.password)) {
      return refuse(400, 'the app must not let this password pass');
    }
    if (body.journeyType.endsWith('QELO_SIM') ? !isStoreSim(body.iccid) : body.iccid) {
      return refuse(400, `iccid: "${body.iccid}" does not fit the journey`);
    }
    if (person.registration || state.find(body.email)) return alreadyExists();

    Object.assign(person, {
      emailId: body.email,
      password: body.password,
      loginProvider: body.loginProvider ?? '',
      firstName: body.name1,
      name2: body.name2,
      name3: body.name3,
      lastName: body.name4,
      dob: body.dateOfBirth ?? '',
      externalID: `customer-${body.msisdn}`,
      registration: 'OTP_VERIFIED',
    });
    if (body.email.endsWith(`@${SLOW_DOMAIN}`)) firstSignIn(person).refusals = 2;
    return { status: 'ACCOUNT_REGISTERED', externalID: person.externalID };
  }),
]);

export const crm = gateway('crm', [
  get('/crm/provision/fetch/{0}', ({ state, params: [id] }) => {
    const person = state.find(id);
    if (!person) return answer(404, { status: 'NOT_FOUND' });
    provision(state, person);
    return { subscriberLifecycleStatus: person.activationStatus || 'INACTIVE' };
  }),
]);

export const accountHints = hints('Making an account', [
  ['…@throwaway.com', 'an address that is not allowed'],
  ['…@nowhere.com', 'one that takes no mail'],
  [`…@${SLOW_DOMAIN}`, 'the first sign-in works at the third try'],
  ['ali@example.com', 'one that has an account'],
  ['a number ending in 17', 'is lost just before the account is made'],
  ['ESIM=1 npm start', 'offers the choice of an eSIM after it'],
]);
