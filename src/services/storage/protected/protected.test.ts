import AsyncStorage from '@react-native-async-storage/async-storage';
import * as SecureStore from 'expo-secure-store';
import { beginLastTry, endReadingAtStart, isAnythingUnread } from '../carefully';
import { protectedStorage } from '.';

const { keychain } = SecureStore as unknown as { keychain: Map<string, string> };
const long = 'سلام 👋 %41 '.repeat(400);

beforeEach(async () => {
  keychain.clear();
  await AsyncStorage.clear();
});

test('a read sees the writes that nobody waited for, and the last one wins', async () => {
  protectedStorage.setItem('token', long);
  protectedStorage.setItem('token', 'short');
  const between = protectedStorage.getItem('token');
  protectedStorage.removeItem('token');
  protectedStorage.setItem('token', long);

  expect(await between).toBe('short');
  expect(await protectedStorage.getItem('token')).toBe(long);
});

test('nothing is left of a removed value', async () => {
  await protectedStorage.setItem('persist:auth', long);
  await protectedStorage.setItem('persist:auth', 'a');
  expect(keychain.size).toBe(1);
  await protectedStorage.removeItem('persist:auth');
  expect(keychain.size).toBe(0);
  expect(await protectedStorage.getItem('persist:auth')).toBeNull();
});

test('a secret that another build has left readable is not used, and goes', async () => {
  await AsyncStorage.multiSet([
    ['persist:auth', 'token'],
    ['persist:root', 'language'],
  ]);
  expect(await protectedStorage.getItem('persist:auth')).toBeNull();
  const left = await AsyncStorage.getAllKeys();
  expect(left.filter(key => !key.startsWith('protected:'))).toEqual(['persist:root']);
});

test('a write that breaks off leaves the old value whole and holds up nobody', async () => {
  await protectedStorage.setItem('token', long);
  jest
    .mocked(SecureStore.setItemAsync)
    .mockImplementationOnce(SecureStore.setItemAsync)
    .mockRejectedValueOnce('full');
  await expect(protectedStorage.setItem('token', long.toUpperCase() + '!')).rejects.toBe('full');
  expect(await protectedStorage.getItem('token')).toBe(long);

  jest.mocked(AsyncStorage.setItem).mockRejectedValueOnce('full');
  await expect(protectedStorage.setItem('token', 'short')).rejects.toBe('full');
  expect(await protectedStorage.getItem('token')).toBe(long);
});

const refuse = (times: number) => {
  for (let refusal = 0; refusal < times; refusal += 1)
    jest.mocked(SecureStore.getItemAsync).mockRejectedValueOnce('busy');
};

/** The value, or why it cannot be read, after the pauses between the attempts. */
const read = async () => {
  const reading = protectedStorage.getItem('token').catch(failure => `failed: ${failure}`);
  await jest.advanceTimersByTimeAsync(5000);
  return reading;
};

test('a keystore that refuses is asked again, and what stays unread is not written over', async () => {
  jest.useFakeTimers();
  await protectedStorage.setItem('token', 'kept');
  refuse(3);
  expect([await read(), isAnythingUnread()]).toEqual(['kept', false]);

  refuse(4);
  expect([await read(), isAnythingUnread()]).toEqual(['failed: busy', true]);
  await protectedStorage.setItem('token', 'made of nothing');
  expect([await read(), isAnythingUnread()]).toEqual(['kept', false]);

  await beginLastTry();
  refuse(4);
  expect([await read(), isAnythingUnread()]).toEqual([null, false]);

  await endReadingAtStart();
  // After a value that was refused to the end, the next ones are asked for once.
  refuse(1);
  expect([await read(), isAnythingUnread()]).toEqual(['failed: busy', false]);
  await protectedStorage.setItem('token', 'new');
  expect(await read()).toBe('new');
});

test('a new installation does not read what the deleted app left in the keychain', async () => {
  await protectedStorage.setItem('token', 'old');
  await AsyncStorage.clear();
  expect(keychain.size).toBe(1);
  expect(await protectedStorage.getItem('token')).toBeNull();
});
