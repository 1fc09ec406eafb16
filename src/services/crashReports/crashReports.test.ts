import { createAction } from '@reduxjs/toolkit';
import { NativeModules } from 'react-native';
import { call } from 'redux-saga/effects';
import { startStore } from '@/testing/startStore';
import { unwanted } from '../gateway/failure';
import { settings } from '../settings';
import { asking, attempt, latest, send, watcher, withBody } from '../state/tasks';
import { reportCrash, startCrashReports } from '.';

const ADDRESS = 'https://gateway.example/user/email/otp?email=sara@example.com&smsOtp=123456';

/** A call that is answered at once. */
class Call extends EventTarget {
  readonly readyState = 4;
  readonly status = 200;
  open(_method: string, _address: string) {}
  setRequestHeader() {}
  send() {
    this.dispatchEvent(new Event('readystatechange'));
  }
}

/** The reporter's native half. It sends the reports, and writes its own when the app dies outside the script. */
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

const { reported, notes } = playPhone();
const takeReports = async () => {
  // The reporter is loaded when it is first needed.
  await new Promise(resolve => setTimeout(resolve));
  await jest.requireActual('@sentry/react-native').flush();
  return reported.splice(0).join();
};

beforeAll(async () => {
  for (const level of ['log', 'info', 'warn', 'error'] as const)
    jest.spyOn(console, level).mockImplementation();
  // The reporter tidies up every few seconds, for good.
  jest.spyOn(globalThis, 'setInterval').mockImplementation();
  jest.replaceProperty(settings, 'crashReports', { dsn: 'https://key@crashes.example/1' });
  Object.assign(globalThis, { XMLHttpRequest: Call });
  await startCrashReports();
});

test('a crash report tells neither of the last calls nor of what was logged', async () => {
  const call = new XMLHttpRequest();
  call.open('POST', ADDRESS);
  call.send();
  console.info('url ->', ADDRESS);
  await reportCrash(new Error('The end'));

  const reports = await takeReports();
  expect(reports).toContain('The end');
  expect(reports + JSON.stringify(notes)).not.toMatch(/123456|sara@/);
});

const request = createAction('ORDER_REQUEST');
const response = createAction<unknown>('ORDER_RESPONSE');
const error = createAction<unknown>('ORDER_ERROR');
const readOdd = async () => (undefined as any).orderNumber;
const beRefused = async () => {
  throw unwanted('No voucher 123456', { status: 400, data: { otp: '123456' } });
};
const ask = (server: () => Promise<unknown>) => () => {
  startStore().run(watcher(latest(request, send(server, response, withBody(error)))));
  return asking(request, response, error)(undefined);
};
function* brokenTask() {
  yield call(beRefused);
}
const breakOff = () => {
  startStore().run(watcher(latest(request, brokenTask)));
  return asking(request, response, error)(undefined);
};

test.each([
  ['a task that breaks off', breakOff, /nobody caught.*ORDER_REQUEST/],
  ['an answer that a task cannot read', ask(readOdd), /TypeError.*ORDER_REQUEST/],
  ['an answer that a chain of calls cannot read', () => attempt(readOdd)(undefined), /TypeError/],
  ['a refused call', ask(beRefused), /^$/],
])('%s', async (_, run, expected) => {
  await run();
  const reports = await takeReports();
  expect(reports).toMatch(expected);
  expect(reports).not.toContain('123456');
});
