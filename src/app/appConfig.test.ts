import config from '../../app.config';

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
    'needs EXPO_PUBLIC_PROD_GATEWAY, EXPO_PUBLIC_PROD_IDENTITY_SERVER',
  ],
])('a build with %j is refused', (settings, sentence) => {
  expect(() => configWith(settings)).toThrow(sentence);
});
