import { getUserCredential, saveUserCredential } from './credentials';
import { protectedStorage } from './protected';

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
