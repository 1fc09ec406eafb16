const preset = require('jest-expo/jest-preset');

// Times are tested as a phone in Iraq shows them.
process.env.TZ = 'Asia/Baghdad';

const SCRIPTS = '\\.[jt]sx?$';
const [transformer, options] = preset.transform[SCRIPTS];

module.exports = {
  preset: 'jest-expo',
  transform: {
    [SCRIPTS]: [transformer, { ...options, plugins: [require.resolve('./scripts/importAsRequire')] }],
  },
  setupFiles: ['react-native-gesture-handler/jestSetup', './jest.setup.js'],
  // A drawing is an empty one.
  moduleNameMapper: { '\\.svg$': 'react-native-svg' },
  // These give their ES modules to whoever resolves like React Native.
  transformIgnorePatterns: preset.transformIgnorePatterns.map(pattern =>
    pattern.replace('(.pnpm|', '(.pnpm|immer|react-redux|'),
  ),
  roots: ['<rootDir>/src', '<rootDir>/__mocks__'],
  // jest.phones.config.js runs these.
  testPathIgnorePatterns: ['/node_modules/', '/src/app/walk/', '\\.phones\\.test\\.'],
  // The first test of a file also waits for its modules, beside other checks.
  testTimeout: 30_000,
};
