import { answer, refuse } from '../answers';
import { anyText, json, number, oneOf, optional, text } from '../fields';
import { journeyType, lineOrderOf } from '../newcomers';
import {
  categories,
  describe,
  hold,
  isFree,
  isLostLate,
  isSnatched,
  pool,
  type PoolNumber,
} from '../numberPool';
import { gateway, get, post } from '../routes';
import { memory, type State } from '../state';

const appSource = oneOf('App-Android', 'App-iOS');

/** Looking at numbers, a phone names itself together with its journey; reserving one, by itself. */
const isWithJourney = (registrationId: string) => /(JOIN_QELO|QELO_SIM|KIVO_MNP)$/.test(registrationId);
const checkPhone = (registrationId: string, withJourney: boolean) => {
  if (isWithJourney(registrationId) !== withJourney) {
    refuse(400, `registrationId: "${registrationId}" must ${withJourney ? '' : 'not '}end with the journey`);
  }
};

const offered = memory(() => ({ count: 0 }));

/** Free numbers in a mixed order; each look shows others. A single one can always be had. */
const offer = (state: State, categoryIds: string, count: string) => {
  const wanted = categoryIds.split(',').map(Number);
  const fitting = pool(state)
    .filter(entry => isFree(entry) && wanted.includes(entry.category.id))
    .filter(entry => count !== '1' || !(isSnatched(entry) || isLostLate(entry.msisdnNumber)))
    .sort((a, b) => ((a.msisdnId * 7919) % 4001) - ((b.msisdnId * 7919) % 4001));
  const start = offered(state).count % Math.max(1, fitting.length - Number(count));
  offered(state).count += Number(count);
  return fitting.slice(start, start + Number(count)).map(describe);
};

const lastSix = ({ msisdnNumber }: PoolNumber) => msisdnNumber.slice(4);

/** The numbers with the digits; for six digits that nobody can have, those with the same ending. */
const search = (state: State, digits: string) => {
  const free = pool(state).filter(isFree);
  const found = (searchCriteria: string, stage: number) =>
    free
      .filter(entry => lastSix(entry).includes(searchCriteria))
      .slice(0, 200)
      .map(entry => ({ ...describe(entry), searchCriteria, stage }));
  const exact = found(digits, 1);
  return exact.length || digits.length < 6 ? exact : found(digits.slice(3), 2);
};

export const inventory = gateway('inventory', [
  get('/inventory/categories', () => categories.map(({ id, name }) => ({ id, name }))),

  get('/inventory/msisdnnumber?categoryIds={0}&count={1}', ({ state, params: [categoryIds, count] }) =>
    offer(state, categoryIds, count),
  ),

  get(
    '/inventory/msisdnnumber?registrationId={0}&categoryIds={1}&count={2}&source={3}',
    ({ state, params: [registrationId, categoryIds, count, source] }) => {
      checkPhone(registrationId, true);
      appSource(source, 'source');
      return offer(state, categoryIds, count);
    },
  ),

  get(
    '/inventory/choosemsisdnnumber?categoryIds=1,2,3,4&source={0}&pattern={1}&registrationId={2}',
    ({ state, params: [source, pattern, registrationId] }) => {
      checkPhone(registrationId, true);
      appSource(source, 'source');
      if (!/^\d{1,6}$/.test(pattern)) return refuse(400, `pattern: one to six digits, not "${pattern}"`);
      const found = search(state, pattern);
      return found.length ? found : answer(404, { status: 'NUMBER_NOT_AVAILABLE' });
    },
  ),

  post(
    '/inventory/confirmmsisdnnumber',
    json({
      registrationId: text,
      msisdnId: number,
      msisdnNumber: text,
      categoryId: number,
      categoryName: text,
      userId: optional(anyText),
      journeyType: optional(journeyType),
      source: oneOf('app'),
    }),
    ({ state, body: { registrationId, msisdnId, msisdnNumber, categoryId } }) => {
      checkPhone(registrationId, false);
      const entry = pool(state).find(known => known.msisdnId === msisdnId);
      if (entry?.msisdnNumber !== msisdnNumber || entry.category.id !== categoryId) {
        return refuse(400, `the number ${msisdnNumber} is not ${msisdnId} of category ${categoryId}`);
      }
      const isTaken = !isFree(entry) && entry.heldBy !== registrationId;
      if (isTaken || isSnatched(entry)) return answer(409, { status: 'NUMBER_ALREADY_MAPPED' });
      hold(entry, registrationId);
      return describe(entry);
    },
  ),

  get('/inventory/revivemsisdn?registrationId={0}', ({ state, params: [registrationId] }) => {
    const held = pool(state).find(entry => entry.heldBy === registrationId && !isFree(entry));
    return held ? describe(held) : answer(404, { status: 'NOT_FOUND' });
  }),

  get('/inventory/{0}', call => {
    const {
      state,
      params: [msisdn],
      headers,
    } = call;
    const entry = pool(state).find(({ msisdnNumber }) => msisdnNumber === msisdn);
    // A newcomer names himself in a header until he has signed in.
    const person = state.byUserId(String(headers['x-user-context'])) ?? call.me;
    const isAvailable = entry && isFree(entry) && !isSnatched(entry);
    const held = lineOrderOf(state, person) ? 'Ordered' : person.registration ? 'Picked2' : 'Picked1';
    const statusName = isAvailable ? 'Available' : person.phoneNo === msisdn ? held : 'NotAvailable';
    return { msisdnNumber: msisdn, status: { statusName } };
  }),
]);
