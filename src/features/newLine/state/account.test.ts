import { servers, tokensFor } from '@/testing/fakeServers';
import { startStore } from '@/testing/startStore';
import { askToActivate, firstSignIns } from './account';
import type { SignUpRecord } from './signUpRecord';

type Reply = [status: number, body?: unknown] | undefined;
type Case = { record?: Partial<SignUpRecord>; number?: Reply; activation?: Reply };

const registered = { status: 'ACCOUNT_REGISTERED', externalID: 'customer' };
const exists = { status: 'USER_ALREADY_EXISTS' };
const [CHECK, ACTIVATE, SIGN_IN] = ['/user/status', '/user/activate/v2', '/user/account/status'];

test.each<[string, Case, string[], object]>([
  ['an e-mail sign-up is signed in', {}, [CHECK, ACTIVATE, SIGN_IN], { response: registered }],
  [
    'one with a provider is not',
    { record: { loginProvider: 'apple' } },
    [CHECK, ACTIVATE],
    { response: registered },
  ],
  [
    'a moved number is not checked',
    { record: { journeyType: 'KIVO_MNP' } },
    [ACTIVATE, SIGN_IN],
    { response: registered },
  ],
  [
    'a lost number stops it',
    { number: [200, { disabled: true }] },
    [CHECK],
    { msisdnDisabled: true, error: null },
  ],
  ['a failed check does not', { number: [500] }, [CHECK, ACTIVATE, SIGN_IN], { response: registered }],
  [
    'another status signs nobody in',
    { activation: [200, { status: 'PENDING' }] },
    [CHECK, ACTIVATE],
    { error: null },
  ],
  [
    '201 is an error',
    { activation: [201, registered] },
    [CHECK, ACTIVATE],
    { error: registered, response: null },
  ],
  [
    'a refusal keeps its reason',
    { activation: [409, exists] },
    [CHECK, ACTIVATE],
    { error: { data: exists } },
  ],
  ['no answer is not sent again', { activation: undefined }, [CHECK, ACTIVATE], { isError: true, error: {} }],
])('activation: %s', async (_, given, calls, slice) => {
  const { record, number, activation }: Case = { number: [200, {}], activation: [200, registered], ...given };
  const store = startStore();
  servers.calls = [];
  servers.identity = ({ client_id }) => [200, tokensFor(client_id)];
  servers.gateway = ({ address }) =>
    address.includes(CHECK) ? number : address.includes(ACTIVATE) ? activation : [200, {}];

  const sent = {
    email: 'lana@example.org',
    password: 'Tazu2024',
    journeyType: 'JOIN_QELO',
    ...record,
  } as SignUpRecord;
  await askToActivate(sent);
  await firstSignIns.get(sent);

  expect(servers.calls.map(({ address }) => address.split('1.0')[1].split('?')[0])).toEqual(calls);
  expect(store.getState().accountActivationReducer).toMatchObject({ isFetching: false, ...slice });
  expect(store.getState().authReducer.isLoggedIn).toBe(calls.includes(SIGN_IN));
});
