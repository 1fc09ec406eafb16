import AsyncStorage from '@react-native-async-storage/async-storage';
import { addressBook } from '@/services/device/addressBook';
import { setToken } from '@/services/identity/tokens';
import { servers } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';
import { joinDate, readContacts, withContacts } from './invite/friends';
import { grantText } from './promo/grantText';
import { type Commands, isInDoubt, redeemCoupon } from './state/coupon';
import { getGamificationPollingWebviewUrl } from './state/game';
import { requestUserReferralStats } from './state/inviteFriends';

let store: ReturnType<typeof startStore>;
beforeEach(async () => {
  await AsyncStorage.clear();
  store = startStore(signedIn);
  setToken('token');
  servers.calls = [];
});

test.each<[Commands | null, string]>([
  [{ addData: { amount: 512 } }, '0.5GB'],
  [{ addCredit: { amount: '2000' }, addVoice: { amount: 30 } }, '30 minutes, 2000 IQD'],
  [{ addVoice: { amount: 0 }, addData: null }, '0 minutes'],
  [{}, ''],
  [null, '0 minutes, 0MB, 0 IQD'],
])('the grant %j reads "%s"', (commands, text) => expect(grantText(commands)).toBe(text));

const granting = (action: object) => ({ couponDetails: { promotion: { action } } });
const gift = granting({ name: 'Gift', commands: { addVoice: { amount: 30 } } });

test.each<[string, [number, unknown] | undefined, string]>([
  ['a grant', [200, gift], 'granted'],
  ['a grant with another status', [201, gift], 'in doubt'],
  ['a name without commands', [200, granting({ name: 'Gift' })], 'refused'],
  ['a refusal', [400, { message: 'COUPON_NOT_VALID' }], 'refused'],
  ["a proxy's page", [403, '<html>'], 'in doubt'],
  ["a server's error", [500, {}], 'in doubt'],
  ['an empty body', [200, ''], 'in doubt'],
  ['no answer', undefined, 'in doubt'],
])('a code is sent once, as typed, and gets %s', async (_, reply, result) => {
  servers.gateway = () => reply;
  await redeemCoupon({ userId: 'u1', code: ' a&B+1' });

  expect(servers.calls.map(({ address }) => address.split('?')[1])).toEqual(['userId=u1&code=%20a%26B%2B1']);
  const { commands, error, isFetching } = store.getState().promotionReducer;
  const failure = isInDoubt(error) ? 'in doubt' : 'refused';
  expect([commands && 'granted', error && failure, isFetching].filter(Boolean)).toEqual([result]);
});

test('a later poll that fails or finds nothing leaves the play that was found', async () => {
  for (const reply of [
    [200, { webviewUrl: 'https://game' }],
    [200, {}],
    [500, { message: 'down' }],
  ] as [number, object][]) {
    servers.gateway = () => reply;
    await getGamificationPollingWebviewUrl();
  }
  expect(store.getState().gamificationReducer).toMatchObject({
    gamificationData: { webviewUrl: 'https://game' },
    gamificationPollingError: null,
  });
});

test('an empty row among the invited friends is left out', async () => {
  const friend = { msisdn: '7709000001', userid: 'u2' };
  servers.gateway = () => [200, { referralCode: 'TAZU1201', referredUsers: [null, {}, friend] }];
  await requestUserReferralStats('u1');
  const { response } = store.getState().inviteFriendsStatisticsReducer;
  expect(response).toEqual({ referralCode: 'TAZU1201', referredUsers: [friend] });
});

test.each([
  ['authorized', undefined, 'Mother'],
  ['undefined', 'authorized', 'Mother'],
  ['undefined', 'denied', undefined],
  ['denied', undefined, undefined],
] as const)(
  'with the access "%s" and the answer "%s" a friend is called %s',
  async (access, answer, name) => {
    jest.spyOn(addressBook, 'checkAccess').mockResolvedValue(access);
    jest.spyOn(addressBook, 'requestAccess').mockResolvedValue(answer ?? 'denied');
    const phones = [{ number: '+964 770 900 0002', label: '' }];
    const mother = {
      id: '1',
      givenName: 'Mother',
      middleName: '',
      familyName: '',
      thumbnailPath: '',
      phones,
    };
    jest.spyOn(addressBook, 'readAll').mockResolvedValue([mother]);

    const referrals = ['7709000001', '7709000002'].map(msisdn => ({ msisdn, userid: msisdn }));
    const friends = withContacts(referrals, await readContacts());
    expect(friends.map(({ displayName }) => displayName)).toEqual([undefined, name]);
  },
);

test.each([
  ['2026-07-04T22:30:00Z', '5/7/2026'],
  ['soon', ''],
  [null, ''],
])('who joined at %s did so on "%s"', (createdOn, text) => expect(joinDate(createdOn)).toBe(text));
