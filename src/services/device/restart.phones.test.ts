import mockStorage from '@react-native-async-storage/async-storage/jest/async-storage-mock';
import { reloadAppAsync } from 'expo';
import { DevSettings, Linking } from 'react-native';
import { isIos } from './platform';
import { restartApp } from './restart';
import { beforeRestart } from './restartMark';

// The storage outlives a start of the app, and the phone tells of the same link as long as the app has not ended.
jest.mock('@react-native-async-storage/async-storage', () => mockStorage);
const mockExpoGo = jest.fn(() => false);
jest.mock('expo', () => ({ reloadAppAsync: jest.fn(), isRunningInExpoGo: () => mockExpoGo() }));
const mockStored = jest.fn(async () => {});
jest.mock('../state/handle', () => ({ persistedStateIsStored: () => mockStored() }));

const start = async () => {
  jest.resetModules();
  jest
    .spyOn(require('react-native').Linking as typeof Linking, 'getInitialURL')
    .mockResolvedValue('tazu://topup');
  await (require('./restartMark') as typeof import('./restartMark')).getRestart();
  return {
    ...(require('./restart') as typeof import('./restart')),
    ...(require('./links') as typeof import('./links')),
  };
};

test('the link that opened the app is not followed again after a restart, but at the next opening', async () => {
  const { restartApp, takeOpeningLink } = await start();
  expect(await takeOpeningLink()).toBe('tazu://topup');
  await restartApp();

  const restarted = await start();
  expect(await restarted.takeOpeningLink()).toBeNull();
  // The window can be closed and opened by a link again while the scripts go on.
  restarted.expectOpeningLink();
  expect(await restarted.takeOpeningLink()).toBe('tazu://topup');
  expect(await restarted.takeOpeningLink()).toBeNull();

  // Another link has brought the user back after hours. Nobody looks for it in the first run that begins with it.
  await restarted.restartApp('moredata');
  await (await start()).restartApp();
  expect(await (await start()).takeOpeningLink()).toBeNull();
  await restarted.restartApp('moredata');
  expect(await (await start()).takeOpeningLink()).toBe('moredata');

  expect(await (await start()).takeOpeningLink()).toBe('tazu://topup');
});

test.each([
  ['Expo Go', true],
  ['a build of its own', false],
])('the app restarts in %s, once its state is stored, whatever else fails', async (_, isExpoGo) => {
  jest.spyOn(console, 'error').mockImplementation();
  beforeRestart(async () => Promise.reject(new Error('The disk is full')));
  mockExpoGo.mockReturnValueOnce(isExpoGo);
  // Expo Go for Android does nothing when the kit calls.
  const heard =
    isExpoGo && !isIos ? jest.spyOn(DevSettings, 'reload').mockReturnValue() : jest.mocked(reloadAppAsync);
  heard.mockClear();
  const restartsBeforeStored: number[] = [];
  mockStored.mockImplementationOnce(async () => {
    await new Promise(resolve => setTimeout(resolve));
    restartsBeforeStored.push(heard.mock.calls.length);
  });
  await restartApp();
  expect(restartsBeforeStored).toEqual([0]);
  expect(heard).toHaveBeenCalledTimes(1);
});
