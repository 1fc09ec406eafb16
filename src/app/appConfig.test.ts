import { execFileSync } from 'node:child_process';
import { relative } from 'node:path';
import type { ExpoConfig } from 'expo/config';
import config from '../../app.config';
import buttonColor from '../../plugins/buttonColor';
import lastingStorage from '../../plugins/lastingStorage';
import openingLink from '../../plugins/openingLink';
import rootViewName from '../../plugins/rootViewName';
import splashScreenExit from '../../plugins/splashScreenExit';

const configWith = (settings: Record<string, string>) => {
  jest.replaceProperty(process, 'env', { NODE_ENV: 'development', ...settings } as NodeJS.ProcessEnv);
  config();
};

afterEach(() => jest.restoreAllMocks());

const qa = {
  EXPO_PUBLIC_ENVIRONMENT: 'QA',
  EXPO_PUBLIC_QA_GATEWAY: 'https://gateway.example.com/',
  EXPO_PUBLIC_QA_IDENTITY_SERVER: 'https://id.example.com/',
  EXPO_PUBLIC_CLIENT_SECRET: 'secret',
};

test.each([{}, { NODE_ENV: 'production', EXPO_PUBLIC_ENVIRONMENT: 'DEV' }, qa])(
  'a build with %j is made',
  settings => {
    expect(() => configWith(settings as Record<string, string>)).not.toThrow();
  },
);

test.each([
  [{ NODE_ENV: 'production' }, 'A release must name'],
  [{ EXPO_PUBLIC_ENVIRONMENT: 'prod' }, 'not "prod"'],
  [{ ...qa, EXPO_PUBLIC_CLIENT_SECRET: '' }, 'needs EXPO_PUBLIC_CLIENT_SECRET'],
  [
    { ...qa, EXPO_PUBLIC_ENVIRONMENT: 'PROD' },
    'needs EXPO_PUBLIC_PROD_GATEWAY, EXPO_PUBLIC_PROD_IDENTITY_SERVER, APP_ID_IOS, APP_ID_ANDROID:',
  ],
])('a build with %j is refused', (settings, sentence) => {
  expect(() => configWith(settings)).toThrow(sentence);
});

test.each([
  [
    'android',
    'mainActivity',
    'android/app/src/main/java/com/helloworld/MainActivity.kt',
    'setIntent(intent)',
  ],
  [
    'android',
    'mainApplication',
    'android/app/src/main/java/com/helloworld/MainApplication.kt',
    'acquireReference()',
  ],
  ['ios', 'appDelegate', 'ios/HelloWorld/AppDelegate.swift', '"qelo"'],
])('the native project for %s still takes the changes of the %s', async (platform, file, path, change) => {
  // The `tar` of Git for Windows takes the colon of a full path for that of another machine.
  const template = relative('', require.resolve('expo/template.tgz'));
  const contents = execFileSync('tar', ['-xzOf', template, `package/${path}`], { encoding: 'utf8' });
  const named = rootViewName({} as ExpoConfig, { android: 'tazu', ios: 'qelo' });
  const plugins = [lastingStorage, openingLink, splashScreenExit, buttonColor];
  const { mods }: any = plugins.reduce((config, plugin) => plugin(config), named);
  const project = await mods[platform][file]({ modRequest: {}, modResults: { contents } });
  expect(project.modResults.contents).toContain(change);
});
