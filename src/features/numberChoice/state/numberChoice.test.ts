import AsyncStorage from '@react-native-async-storage/async-storage';
import { setToken } from '@/services/identity/tokens';
import { AppStorage } from '@/services/storage/AppStorage';
import { servers } from '@/testing/fakeServers';
import { startStore } from '@/testing/startStore';
import { readCities } from './city';
import { reserveNumber } from './confirmation';
import {
  clearMyOwnMumberData,
  myOwnNumberFirstTimeRequest,
  myOwnNumberRequest,
  readFirstNumbers,
} from './ownNumber';

const settle = () => jest.advanceTimersByTimeAsync(0);

const sent = (part: string) =>
  servers.calls.filter(({ address }) => address.includes(part)).map(({ body }) => JSON.parse(body));

beforeEach(async () => {
  jest.useFakeTimers();
  await AsyncStorage.clear();
  setToken('token');
  servers.calls.length = 0;
});

const first = myOwnNumberFirstTimeRequest();
const search = myOwnNumberRequest({ source: 'App-iOS', pattern: '123', registrationId: 'phoneJOIN_QELO' });

test.each([
  ['a search replaces the first list on its way', [first, search], ['choosemsisdnnumber']],
  ['the first list replaces a search on its way', [search, first], ['msisdnnumber']],
  ['nothing asked for before a clearing arrives after it', [search, clearMyOwnMumberData()], []],
])('%s', async (_, actions, answers) => {
  const store = startStore();
  const lists = new Set<unknown>();
  store.subscribe(() => lists.add(store.getState().chooseMyOwnNumberReducer.numbersList));
  servers.gateway = ({ address }) => [200, [{ msisdnNumber: /inventory\/(\w+)\?/.exec(address)![1] }]];
  actions.forEach(store.dispatch);
  await settle();
  expect([...lists]).toEqual([null, ...answers.map(msisdnNumber => [{ msisdnNumber }])]);
});

test.each([
  ['nothing', null, undefined],
  ['no number', { category: 1, price: '0 IQD' }, undefined],
  ['no price for gold', { msisdnNumber: '7812345678', category: 4, price: null }, undefined],
  ['no price for a free one', { msisdnNumber: '7812345678', category: 1, price: null }, ['7812345678', null]],
  ['mere digits', { msisdnNumber: 7812345678, category: 4, price: 250000 }, ['7812345678', '250000 IQD']],
])('beside a number stands %s', async (_, odd, shown) => {
  startStore();
  servers.gateway = () => [200, [odd, { msisdnNumber: '7801234567', category: 2, price: '50000 IQD' }]];
  const found = await readFirstNumbers();
  const numbers = found.is === 'answer' ? found.answer : [];
  expect(numbers.map(({ msisdnNumber, price }) => [msisdnNumber, price])).toEqual([
    ...(shown ? [shown] : []),
    ['7801234567', '50000 IQD'],
  ]);
});

test.each([
  [404, { status: 'NUMBER_NOT_AVAILABLE' }, true],
  [404, { status: 'NOT_FOUND' }, false],
  [500, { status: 'NUMBER_NOT_AVAILABLE' }, false],
])('a search that ends with %d %j: no such number? %s', async (status, body, numberNotFound) => {
  const store = startStore();
  servers.gateway = () => [status, body];
  store.dispatch(search);
  await settle();
  expect(store.getState().chooseMyOwnNumberReducer).toMatchObject({ isFetching: true, numberNotFound });
});

const number = { msisdnId: 7, msisdnNumber: '7812345678', categoryName: 'GOLD' };
const reserve = () =>
  reserveNumber({
    ...number,
    categoryId: 4,
    registrationId: 'phone',
    journeyType: 'JOIN_QELO',
    city: 'Baghdad',
    userId: 'not this one',
  });

test.each([
  ['the user known on the device', 'user-1', 'user-1', 'user-1'],
  ['a user who signed out', ' ', ' ', ''],
  ['nobody yet', null, null, undefined],
])('a reservation for %s', async (_, stored, inReservation, inMapping) => {
  if (stored) await AsyncStorage.setItem('USER_ID', stored);
  servers.gateway = ({ address }) =>
    address.includes('mapping') ? [200, { userId: 'user-2', userContextHash: 'hash' }] : [200, number];
  startStore();

  expect(await reserve()).toEqual({ is: 'answer', answer: number });
  const common = { registrationId: 'phone', journeyType: 'JOIN_QELO' };
  expect(sent('confirmmsisdnnumber')).toEqual([
    { ...common, ...number, categoryId: 4, userId: inReservation, source: 'app' },
  ]);
  expect(sent('mapping')).toEqual([
    { ...common, language: 'en', city: 'Baghdad', msisdn: '7812345678', userId: inMapping },
  ]);
  expect(await AppStorage.getUserId()).toBe('user-2');
  expect(await AppStorage.getUserContextHash()).toBe('hash');
});

test('a number that somebody else has, and one without a user record, are not reserved', async () => {
  const store = startStore();
  const isTaken = { status: 'NUMBER_ALREADY_MAPPED' };
  const isKnown = { status: 'USER_ALREADY_EXISTS' };
  for (const [gateway, error] of [
    [() => [409, isTaken], isTaken],
    [({ address }) => (address.includes('mapping') ? [409, isKnown] : [200, number]), isKnown],
    [() => [500], { error: 'Unknown error' }],
    [() => [200, { msisdnId: 7 }], { error: 'Unknown error' }],
  ] as [typeof servers.gateway, object][]) {
    servers.gateway = gateway;
    await reserve();
    expect(store.getState().msisdnConfirmationReducer).toEqual({
      isLoading: false,
      isError: true,
      msisdnConfirmationData: null,
      error,
    });
  }
  expect(await AppStorage.getUserId()).toBeNull();
});

test('the sound cities and districts stay through a failure, and the next answer ends it', async () => {
  const store = startStore();
  const ask = async (reply: [number, unknown?]) => {
    servers.gateway = () => reply;
    await readCities({ lang: 'en' });
    return store.getState().cityReducer;
  };
  const karrada = { id: 1, name: 'Karrada' };
  const cities = [
    { name: 'Baghdad', neighbourhood: [karrada, { name: 'New' }] },
    { name: 'Kut', neighbourhood: [] },
  ];
  await ask([
    200,
    [
      null,
      { name: 'Baghdad', neighbourhood: [null, karrada, { id: 2 }, { name: 'New' }] },
      { name: 'Kut', neighbourhood: {} },
    ],
  ]);
  expect(await ask([500])).toMatchObject({ cityList: cities, error: expect.anything(), isFetching: false });
  expect(await ask([200, []])).toMatchObject({ cityList: [], error: null, isFetching: false });
});
