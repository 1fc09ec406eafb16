import { servers } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';
import { getAllCUGDataRequest } from '../state/friendsAndFamily';
import { getImageSourceForMember, hasChanges, readPick, tokensLeft, withFriend } from './members';

const member = (last: number) => ({ msisdn: `770100000${last}`, name: `Friend ${last}`, status: 'ACTIVE' });
const added = (last: number) => ({ msisdn: `770100000${last}`, name: 'New', isLocal: true });

test.each([
  ['Zahra', '+964 770 100 0002', '7701000002'],
  ['Zahra', '٠٧٧٠١٠٠٠٠٠٢', '7701000002'],
  ['Zahra', '112', '112'],
  ['Aunt in Leeds', '+44 7701 000002', '447701000002'],
  ['Zahra', 'none', undefined],
  ['', '07701000002', undefined],
  ['Myself', '07701000001', undefined],
])('the contact %p with %p gives %p', (givenName, number, msisdn) => {
  const contact = { id: '1', givenName, middleName: '', familyName: '', phones: [], thumbnailPath: '' };
  expect(readPick({ contact, selectedPhone: { number, type: '' } }, '7701000001')?.msisdn).toBe(msisdn);
});

test.each([
  ['a new friend costs a token', [member(2)], 2, 9, [member(2), added(9)], 1, true],
  ['a removed member comes back for nothing', [added(9)], 2, 2, [added(9), member(2)], 1, true],
  ['and then nothing has changed', [], 2, 2, [member(2)], 2, false],
  ['nobody joins twice', [added(9)], 2, 9, [added(9)], 1, true],
  ['nobody joins without a token', [added(8)], 1, 9, [added(8)], 0, true],
  ['there is no sixth', [2, 3, 4, 5, 6].map(member), 3, 9, [2, 3, 4, 5, 6].map(member), 3, true],
])('%s', (_name, local, availableTokens, picked, expected, tokens, isChanged) => {
  const before = { local, confirmed: [member(2)], availableTokens };
  const after = { ...before, local: withFriend(before, { msisdn: `770100000${picked}`, name: 'New' }) };
  expect([after.local, tokensLeft(after), hasChanges(after)]).toEqual([expected, tokens, isChanged]);
});

test('an empty place among the members takes nobody else with it', async () => {
  const { getState } = startStore(signedIn);
  servers.gateway = () => [200, { members: [null, { name: 'No number' }, member(2)] }];
  await getAllCUGDataRequest();
  expect(getState().cugReducer.memberList).toEqual([member(2)]);
});

test('an avatar id cannot lead the token to another address', () => {
  expect(getImageSourceForMember({ ...member(2), avatarId: '../../users?x=1' })).toMatchObject({
    uri: expect.stringMatching(/\/avatars\/image\/\.\.%2F\.\.%2Fusers%3Fx%3D1$/),
  });
});
