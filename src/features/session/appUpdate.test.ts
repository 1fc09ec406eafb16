import { shouldUpdate } from './appUpdate';

test.each([
  ['1.2.3', '1.2.10', true],
  ['1.2.10', '1.2.3', false],
  ['1.2', '1.2.0', false],
  ['1.2', '1.2.1', true],
  ['1.4.0-UAT', '9.0.0', false],
  ['__versionName__', '9.0.0', false],
  ['1.2.3', '', false],
])('installed %s, newest %s: %s', (installed, newest, isDue) => {
  expect(shouldUpdate(installed, newest)).toBe(isDue);
});
