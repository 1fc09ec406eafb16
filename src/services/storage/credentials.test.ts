import { getUserCredential, removeUserCredentials, saveUserCredential } from './credentials';
import { protectedStorage } from './protected';

const FORMER_ENTRY = '';
const former = (username: string) =>
  protectedStorage.setItem(FORMER_ENTRY, JSON.stringify({ username, password: 'Former1' }));

beforeEach(async () => {
  await removeUserCredentials();
  await protectedStorage.removeItem(FORMER_ENTRY);
});

test.each([
  ['07701234567', true],
  [' +9.64e9 ', true],
  ['', true],
  ['someone@example.com', true],
  ['someone', false],
  ['0770 123 4567', false],
  ['٠٧٧٠١٢٣٤٥٦٧', false],
])('the user name "%s" is offered again: %s', async (username, isOffered) => {
  await saveUserCredential(username, 'Secret12');
  expect(await getUserCredential()).toEqual(isOffered && { username, password: 'Secret12' });
  // What is not offered is removed.
  expect(Boolean(await protectedStorage.getItem('app.tazu.credentials'))).toBe(isOffered);
});

test('the pair of an earlier build replaces the stored one, and is removed only after that', async () => {
  await saveUserCredential('07701234567', 'Secret12');
  await former('someone@example.com');
  const remove = jest.spyOn(protectedStorage, 'removeItem').mockRejectedValueOnce('the app died');

  await expect(getUserCredential()).rejects.toBe('the app died');
  remove.mockRestore();
  expect(await protectedStorage.getItem('app.tazu.credentials')).toContain('someone@example.com');
  expect(await getUserCredential()).toEqual({ username: 'someone@example.com', password: 'Former1' });
  expect(await protectedStorage.getItem(FORMER_ENTRY)).toBeNull();
});

test('an invalid pair of an earlier build stays where it is', async () => {
  await former('someone');
  expect(await getUserCredential()).toBe(false);
  expect(await protectedStorage.getItem(FORMER_ENTRY)).toContain('someone');
});
