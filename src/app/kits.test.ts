import held from 'expo/bundledNativeModules.json';
import { dependencies } from '../../package.json';

const minorOf = (version: string) => /\d+\.\d+/.exec(version)?.[0];

// Expo Go brings the native half of each kit. Beside scripts of another version the app may not even start.
test('the device kits stand at the versions that Expo Go holds', () => {
  const others = Object.entries(dependencies).filter(([kit, version]) => {
    const wanted: string | undefined = (held as Record<string, string>)[kit];
    return wanted?.startsWith('~') ? minorOf(version) !== minorOf(wanted) : version !== (wanted ?? version);
  });
  expect(others).toEqual([]);
});
