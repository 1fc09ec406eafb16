import { Alert } from 'react-native';
import { getState } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { servers, tokensFor } from '@/testing/fakeServers';
import { startStore } from '@/testing/startStore';
import { checkNumber } from '../state/numberCheck';
import { offerFor } from './conflict';
import { askForKivoCode, claimNumber, claimNumberAnew, NOT_DROPPED, proveNumber } from './moveNumber';
import { noNumber, split, type TypedNumber, withTyped } from './typedNumber';

const NUMBER = '7712345678';
const early = { currentStage: 'CHECKOUT', registrationStage: 'OTP_VERIFIED', finalStage: 'CHECKOUT' };

beforeEach(() => void startStore());

test.each([
  [{ currentStage: null }, true, 'a@example.com. Would you', 'Continue with this e-mail address'],
  [early, true, 'a@example.com. Would you', 'Continue with this e-mail address'],
  [{ ...early, socialLogin: 'google' }, true, 'social account google', 'Login with social account'],
  [{ ...early, finalStage: 'OTP_VERIFIED' }, false, 'a@example.com to continue', 'Login'],
  [{ ...early, registrationStage: 'ACTIVATED' }, false, 'a@example.com to continue', 'Login'],
  [{ ...early, currentStage: 'ORDER_TRACKING', socialLogin: 'google' }, false, 'in progress', 'Login'],
])('what is offered for the earlier registration %j', (earlier, canStartOver, words, signInText) => {
  expect(offerFor({ email: 'a@example.com', ...earlier })).toEqual({
    canStartOver,
    message: expect.stringContaining(words),
    signInText,
  });
});

test.each<[TypedNumber, keyof TypedNumber, string, TypedNumber]>([
  [split('7'), 'digits', '1', split('71')],
  [split('71234567'), 'digits', '12345678', split('712345678')],
  [split('712345678'), 'digits', '123456789', split('712345678')],
  [split('0'), 'digits', '7', noNumber],
  [split('00964'), 'digits', '09647', noNumber],
  [split('96412345'), 'digits', '64123456', split('964123456')],
  [split('964771234'), 'digits', '647712345', split('712345')],
  [split('964077012'), 'digits', '640770123', split('70123')],
  [split('771234567'), 'digits', '712345678', split('712345678')],
  [noNumber, 'prefix', '٧٧١٢٣٤٥٦٧٨', split('712345678')],
  [split('3'), 'digits', '+964 771-234 5678', split('712345678')],
  [noNumber, 'prefix', 'tel:+9647712345678', split('712345678')],
  [split('7123'), 'digits', '123x', split('7123')],
  [split('712345678'), 'prefix', '', { prefix: '', digits: '12345678' }],
  [{ prefix: '', digits: '12345678' }, 'prefix', '8', split('812345678')],
])('after %j the %s become "%s", which makes %j', (before, field, text, after) => {
  expect(withTyped(before, field, text)).toEqual(after);
});

test.each([
  '07712345678',
  '7712345678',
  '712345678',
  '9647712345678',
  '+964 0771 234 5678',
  '00964 (0)771 234 5678',
])('"%s" is typed key by key', keys => {
  const press = (number: TypedNumber, key: string) =>
    number.prefix ? withTyped(number, 'digits', number.digits + key) : withTyped(number, 'prefix', key);
  expect([...keys].reduce(press, noNumber)).toEqual(split('712345678'));
});

describe('the calls', () => {
  beforeEach(() => {
    servers.calls = [];
    servers.identity = ({ client_id }) => [200, tokensFor(client_id)];
  });

  test.each([
    ['the check', () => checkNumber({ msisdn: NUMBER, appId: 'phone' })],
    ['the code', () => proveNumber(NUMBER, '123456')],
    ['the deregistration', () => claimNumberAnew(NUMBER, 'earlier')],
  ])('%s is not sent again when no answer came', async (_, ask) => {
    servers.gateway = () => undefined;
    expect((await ask()).is).toBe('error');
    expect(servers.calls.filter(({ address }) => address === servers.calls[0].address)).toHaveLength(1);
  });

  test.each([
    ['without a user id', null, [200, { deregister: 'Success' }], []],
    ['with another word', 'a/b?c', [200, { deregister: 'Failed' }], ['a%2Fb%3Fc']],
    ['with another status', 'earlier', [201, { deregister: 'Success' }], ['earlier']],
  ] as const)('%s nothing counts as dropped', async (_, userId, [status, body], asked) => {
    servers.gateway = () => [status, body];
    expect(await claimNumberAnew(NUMBER, userId)).toEqual({ is: 'error', error: NOT_DROPPED });
    expect(servers.calls.flatMap(({ address }) => address.split('/deregister/').slice(1))).toEqual(asked);
  });

  test('a number is claimed although the answer to the deregistration was lost', async () => {
    servers.gateway = ({ method }) =>
      method === 'delete' ? undefined : [200, { userId: 'new', userContextHash: 'hash' }];
    expect(await claimNumberAnew(NUMBER, 'earlier')).toMatchObject({ answer: { userId: 'new' } });
  });

  test('the user id of somebody before is forgotten, though the newcomer gets none', async () => {
    servers.gateway = () => [200, { userId: 'before', userContextHash: 'hash' }];
    await claimNumber(NUMBER);
    await AppStorage.setUserId(' ');
    servers.gateway = () => [500];
    await claimNumber(NUMBER);
    expect(getState().getUserIdReducer.userrIdData).toBeNull();
  });

  test.each([
    [400, { status: 'INVALID_SUBSCRIBER' }, 0],
    [400, { status: 'A_REASON_OF_ITS_OWN' }, 0],
    [500, { status: 'INTERNAL_SERVER_ERROR' }, 1],
    [200, '', 1],
  ])('a check that is answered with %i and %j makes %i alerts', async (status, body, alerts) => {
    const alert = jest.spyOn(Alert, 'alert').mockReset();
    servers.gateway = () => [status, body];
    await askForKivoCode(NUMBER);
    expect(alert).toHaveBeenCalledTimes(alerts);
  });
});
