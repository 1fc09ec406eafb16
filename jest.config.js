const preset = require('jest-expo/jest-preset');

// Times are tested as a phone in Iraq shows them.
process.env.TZ = 'Asia/Baghdad';

const SCRIPTS = '\\.[jt]sx?$';
const [transformer, options] = preset.transform[SCRIPTS];

// These give their ES modules to whoever resolves like React Native, and to compile those takes long.
const SENTRY = [
  'core',
  'core/browser',
  'react',
  'browser',
  'browser-utils',
  'feedback',
  'replay',
  'replay-canvas',
];
const readyToRun = ['immer', 'react-redux', ...SENTRY.map(name => `@sentry/${name}`)].map(name => [
  `^${name}$`,
  require.resolve(name),
]);

module.exports = {
  preset: 'jest-expo',
  transform: {
    [SCRIPTS]: [transformer, { ...options, plugins: [require.resolve('./scripts/importAsRequire')] }],
  },
  testEnvironment: './jest.environment.js',
  // The animations' files for phones want a native half, which no test has.
  resolver: 'react-native-reanimated/jest/resolver',
  setupFiles: ['react-native-gesture-handler/jestSetup', './jest.setup.js'],
  // A drawing is an empty one.
  moduleNameMapper: { '\\.svg$': 'react-native-svg', ...Object.fromEntries(readyToRun) },
  roots: ['<rootDir>/src', '<rootDir>/__mocks__'],
  // jest.phones.config.js runs these.
  testPathIgnorePatterns: ['/node_modules/', '/src/app/walk/', '\\.phones\\.test\\.'],
  // The first test of a file also waits for its modules, beside other checks.
  testTimeout: 30_000,
  // A busy machine is slow to free the memory of a process. After the usual half second Jest would speak of a leak.
  workerGracefulExitTimeout: 10_000,
};
