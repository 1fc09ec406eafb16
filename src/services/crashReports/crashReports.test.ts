import { NativeModules } from 'react-native';
import { settings } from '../settings';
import { reportCrash, startCrashReports } from '.';

const ADDRESS = 'https://gateway.example/user/email/otp?email=sara@example.com&smsOtp=123456';

/** Is answered at once. */
class Call extends EventTarget {
  readonly readyState = 4;
  readonly status = 200;
  open(_method: string, _address: string) {}
  setRequestHeader() {}
  send() {
    this.dispatchEvent(new Event('readystatechange'));
  }
}

/** The reporter's other half. It sends the reports, and writes its own when the app dies outside the script. */
const playPhone = () => {
  const reported: string[] = [];
  const notes: object[] = [];
  const reporter = {
    // An iPhone notes every call by itself, by reaching into the system's classes.
    initNativeSdk: async ({ enableSwizzling = true }) => {
      if (enableSwizzling) notes.push({ category: 'http', data: { url: ADDRESS } });
      return true;
    },
    addBreadcrumb: (note: object) => void notes.push(note),
    fetchNativeDeviceContexts: async () => ({ breadcrumbs: notes }),
    captureEnvelope: async (envelope: string) => void reported.push(atob(envelope)),
  };
  NativeModules.RNSentry = new Proxy(reporter, {
    get: (known, name) => Reflect.get(known, name) ?? (async () => null),
  });
  return { reported, notes };
};

test('a crash report tells neither of the last calls nor of what was logged', async () => {
  for (const level of ['log', 'info', 'warn'] as const) jest.spyOn(console, level).mockImplementation();
  // The reporter tidies up every few seconds, for good.
  jest.spyOn(globalThis, 'setInterval').mockImplementation();
  jest.replaceProperty(settings, 'crashReports', { dsn: 'https://key@crashes.example/1' });
  Object.assign(globalThis, { XMLHttpRequest: Call });
  const { reported, notes } = playPhone();
  await startCrashReports();

  const call = new XMLHttpRequest();
  call.open('POST', ADDRESS);
  call.send();
  console.info('url ->', ADDRESS);
  await reportCrash(new Error('The end'));
  await jest.requireActual('@sentry/react-native').flush();

  expect(reported.join()).toContain('The end');
  expect(JSON.stringify([reported, notes])).not.toMatch(/123456|sara@/);
});
