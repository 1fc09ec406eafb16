import { Alert } from 'react-native';
import { checkAppUpdateInfo, shouldUpdate } from './appUpdate';

jest.mock('expo-application', () => ({ nativeApplicationVersion: '1.0.0' }));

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

test.each([
  ['false', ['Update later', 'Update now']],
  ['true', ['Update now']],
  [undefined, ['Update now']],
])('with forceUpdate %s one alert at a time offers %j', (forceUpdate, offered) => {
  const alert = jest.spyOn(Alert, 'alert').mockClear();
  const info = { showAppUpdate: 'true', appVersion: '1.1.0', forceUpdate };
  checkAppUpdateInfo(info);
  checkAppUpdateInfo(info);

  const shown = alert.mock.calls.map(([, , buttons]) => buttons!);
  expect(shown.map(buttons => buttons.map(({ text }) => text))).toEqual([offered]);
  shown[0][0].onPress!();
});
