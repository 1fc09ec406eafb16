import AsyncStorage from '@react-native-async-storage/async-storage';
import { getLocales } from 'expo-localization';
import { I18nManager } from 'react-native';
import { restartApp } from '@/services/device/restart';
import { connectStore } from '@/services/state/handle';
import { startStore } from '@/testing/startStore';
import { changeLocale, configureLocale, getCustomLocale, getLocale, strings, textOfCode } from './locale';

jest.mock('expo-localization');
jest.mock('@/services/device/restart');

const start = (languageCode: string) => {
  (getLocales as jest.Mock).mockReturnValue([{ languageCode, regionCode: 'IQ' }]);
  const store = startStore();
  let endStoring = () => {};
  const flush = () => new Promise<void>(resolve => (endStoring = resolve));
  connectStore({ store, flush });
  return { language: () => store.getState().appPersistReducer, finishStoring: () => endStoring() };
};

beforeEach(async () => {
  await AsyncStorage.clear();
  jest.useFakeTimers();
  jest.clearAllTimers();
  (restartApp as jest.Mock).mockClear();
});

afterEach(() => jest.restoreAllMocks());

test('a first start takes the language of the device, and English for one that the app does not speak', () => {
  const { language } = start('ar');
  configureLocale();
  expect(language()).toEqual({ languageCode: 'ar', defaultRTL: false, isRTL: true, name: 'Arabic' });
  expect(strings('ok')).toBe('حسناً');
  expect(getCustomLocale()).toBe('ar-IQ');

  start('ckb');
  configureLocale();
  expect(getLocale()).toBe('ku');
  expect(getCustomLocale()).toBe('ckb-IQ');

  start('fr');
  configureLocale();
  expect(getLocale()).toBe('en');
});

test.each([
  ['ar', false],
  ['en', true],
])(
  'a phone that stays in the wrong direction for "%s" restarts for it only once',
  async (language, isRTL) => {
    jest.replaceProperty(I18nManager, 'isRTL', isRTL);
    for (let run = 0; run < 3; run++) {
      start(language);
      configureLocale();
      await jest.advanceTimersByTimeAsync(1000);
    }
    expect(restartApp).toHaveBeenCalledTimes(1);
  },
);

test('a switch restarts the app once the device has stored the language', async () => {
  const { language, finishStoring } = start('en');
  configureLocale();
  changeLocale('ku');
  expect(language().languageCode).toBe('ku');
  await jest.advanceTimersByTimeAsync(5000);
  expect(restartApp).not.toHaveBeenCalled();
  finishStoring();
  await jest.advanceTimersByTimeAsync(0);
  expect(restartApp).toHaveBeenCalledTimes(1);
  expect(I18nManager.isRTL).toBe(false);
});

test('a key that no table knows gives an empty text', () => {
  const log = jest.spyOn(console, 'error').mockImplementation();
  for (const code of ['constructor', 'PRJ_SOMETHING_NEW', '', null, undefined])
    expect(textOfCode(code)).toBe('');
  expect(log).toHaveBeenCalledTimes(5);
});
