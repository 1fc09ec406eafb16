// What runs as on each phone: the walk through every screen, and the tests that feed a widget what a phone tells it.
// npm run phones -- --selectProjects ios
const {
  preset,
  testTimeout,
  testPathIgnorePatterns,
  workerGracefulExitTimeout,
  ...unit
} = require('./jest.config');

const SCRIPTS = '\\.[jt]sx?$';

const transformFor = platform => {
  const [transformer, options] = require(`jest-expo/${platform}/jest-preset`).transform[SCRIPTS];
  return {
    [SCRIPTS]: [transformer, { ...options, plugins: [require.resolve('./scripts/importAsRequire')] }],
  };
};

module.exports = {
  testTimeout: 600_000,
  workerGracefulExitTimeout,
  projects: ['android', 'ios'].map(platform => ({
    ...unit,
    displayName: platform,
    preset: `jest-expo/${platform}`,
    transform: transformFor(platform),
    testMatch: ['<rootDir>/src/app/walk/*.test.ts', '<rootDir>/src/**/*.phones.test.ts?(x)'],
    setupFiles: [...unit.setupFiles, './src/app/walk/device.ts'],
    // Only the build of axios for Node can reach the local backend from here.
    moduleNameMapper: { ...unit.moduleNameMapper, '^axios$': require.resolve('axios') },
  })),
};
