import mockStorage from '@react-native-async-storage/async-storage/jest/async-storage-mock';
import type * as Browser from 'expo-web-browser';
// Each test loads its modules afresh. The first time takes long on a busy machine, and would count for the first test.
import './analytics';
import type { connectStore } from './state/handle';

// The storage outlives a start of the app.
jest.mock('@react-native-async-storage/async-storage', () => mockStorage);
jest.mock('expo-web-browser', () => ({ openBrowserAsync: jest.fn(async () => ({ type: 'opened' })) }));

const SECOND = 1000;
const state = { authReducer: { loginData: null as object | null }, profileReducer: { profile: null as any } };
const fetchMock = jest.fn();

const answer = (body: unknown) => async () => ({ ok: true, status: 200, json: async () => body });
/** What the services were told, by address. */
const told = (path: string) =>
  fetchMock.mock.calls.filter(([address]) => address.includes(path)).map(([, { body }]) => JSON.parse(body));

beforeEach(async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'log').mockImplementation(() => {});
  jest.resetModules();
  await mockStorage.clear();
  fetchMock.mockReset().mockImplementation(answer({}));
  state.authReducer.loginData = null;
  state.profileReducer.profile = null;
});

// Each test gets the modules as after a start of the app.
const load = <Module>(module: () => Module) => {
  const handle = require('./state/handle') as { connectStore: typeof connectStore };
  handle.connectStore({ store: { getState: () => state, dispatch: () => {} } as any, flush: async () => {} });
  const loaded = module();
  // Loading the platform's modules puts a fetch of their own there.
  globalThis.fetch = fetchMock;
  return loaded;
};

describe('analytics', () => {
  const analytics = () => load(() => require('./analytics') as typeof import('./analytics'));
  const batches = async () => {
    await jest.advanceTimersByTimeAsync(2 * SECOND);
    return told('/v1/batch').flatMap(({ batch }) => batch);
  };

  test('events travel in their order, with who caused them', async () => {
    const { registerUserId, resetRudderStackClient, trackEvent, trackScreen } = analytics();
    trackEvent('App Launch');
    registerUserId('user-1', { language: 'en' });
    trackScreen('Home', { tab: 1 });
    resetRudderStackClient();
    trackEvent('App Launch');
    expect(await batches()).toMatchObject([
      { type: 'track', event: 'App Launch', properties: {} },
      { type: 'identify', userId: 'user-1', context: { traits: { language: 'en' } } },
      { type: 'screen', name: 'Home', properties: { tab: 1 }, userId: 'user-1' },
      { type: 'track', event: 'App Launch', context: { traits: {} } },
    ]);
  });

  test('events without a network go first once there is one, also after a restart, and each with its own user', async () => {
    fetchMock.mockRejectedValue(new Error('offline'));
    const { registerUserId, resetRudderStackClient, trackEvent } = analytics();
    trackEvent('First App Open');
    await batches();
    registerUserId('user-1', { email: 'sara@example.com' });
    for (let event = 0; event < 500; event++) trackEvent(`Event ${event}`);
    const first = (await batches()).filter(({ event }) => event === 'First App Open');
    resetRudderStackClient();
    expect(JSON.stringify(await mockStorage.multiGet(await mockStorage.getAllKeys()))).not.toContain('sara@');

    jest.resetModules();
    fetchMock.mockReset().mockImplementation(answer('OK'));
    const next = analytics();
    next.registerUserId('user-2');
    const sent = await batches();
    expect(sent[0]).toMatchObject({ event: 'First App Open', messageId: first[0].messageId });
    expect(sent.at(-2)).toMatchObject({ type: 'track', userId: 'user-1' });
    expect(sent.at(-1)).toMatchObject({ type: 'identify', userId: 'user-2' });
    expect(sent.length).toBeLessThan(500);

    fetchMock.mockClear();
    next.trackEvent('App Launch');
    expect(await batches()).toMatchObject([{ event: 'App Launch', userId: 'user-2' }]);
  });

  test('on a slow link many events arrive in small batches, and none again after the app has ended', async () => {
    fetchMock.mockRejectedValue(new Error('offline'));
    const { trackEvent } = analytics();
    for (let event = 0; event < 100; event++) trackEvent(`Event ${event}`);
    await batches();

    jest.resetModules();
    fetchMock.mockReset().mockImplementation(() => new Promise(() => {}));
    fetchMock.mockImplementationOnce(answer('OK')).mockImplementationOnce(answer('OK'));
    analytics().trackEvent('App Launch');
    const [first, second] = (await batches(), told('/v1/batch').map(({ batch }) => batch));
    expect(first.length).toBeLessThan(50);

    jest.clearAllTimers();
    jest.resetModules();
    fetchMock.mockReset().mockImplementation(answer('OK'));
    analytics().trackEvent('App Launch');
    const rest = (await batches()).map(({ event }) => event);
    expect(rest[0]).toBe(`Event ${first.length + second.length}`);
    expect(rest.slice(-3)).toEqual(['Event 99', 'App Launch', 'App Launch']);
  });

  test('what is told right before the app starts afresh is sent after it', async () => {
    analytics().trackEvent('First App Open');
    await (require('./device/restartMark') as typeof import('./device/restartMark')).prepareRestart();
    jest.clearAllTimers();
    jest.resetModules();
    analytics().trackEvent('App Launch');
    expect(await batches()).toMatchObject([{ event: 'First App Open' }, { event: 'App Launch' }]);
  });

  test('what the service refuses is not kept: it would refuse it again, and all that follows', async () => {
    fetchMock.mockResolvedValue({ ok: false, status: 400 });
    const { trackEvent } = analytics();
    trackEvent('Refused');
    await batches();
    fetchMock.mockClear();
    trackEvent('App Launch');
    expect(await batches()).toMatchObject([{ event: 'App Launch' }]);
  });

  test.each([
    [' ', 'user-2', ['user-2']],
    [' ', undefined, []],
    ['', 'user-2', []],
    ['  ', 'user-2', []],
    [null, 'user-2', []],
  ])('the id %j with the profile of %s identifies %j', async (id, user, identified) => {
    state.profileReducer.profile = user && { user };
    await analytics().registerUserId(id);
    expect((await batches()).map(({ userId }) => userId)).toEqual(identified);
  });
});

describe('remote variables', () => {
  const variables = () => load(() => require('./remoteVariables') as typeof import('./remoteVariables'));

  test('a silent service holds nobody up, and the defaults hold', async () => {
    fetchMock.mockImplementation(() => new Promise(() => {}));
    const { readRemoteVariables, startRemoteVariables, whenRemoteVariablesAnswered } = variables();
    const callback = jest.fn();
    whenRemoteVariablesAnswered(callback);
    startRemoteVariables();
    await jest.advanceTimersByTimeAsync(2 * SECOND);
    expect(callback).not.toHaveBeenCalled();
    await jest.advanceTimersByTimeAsync(2 * SECOND);
    expect(callback).toHaveBeenCalledTimes(1);
    expect(readRemoteVariables()).toMatchObject({ ShowAddonsPage: true, offerReminderFrequency: 24 });
  });

  test('pages that read a copy find the defaults when the service is slow, and then its late answer', async () => {
    const set = { isEsimEnabled: true, signup_default_plan: 4, ShowAddonsPage: false };
    const late = answer({ response: [{ vars: { ...set, notAllowedVoucherInJourney: [] } }] });
    fetchMock.mockImplementation(() => new Promise(resolve => setTimeout(resolve, 5 * SECOND)).then(late));
    const copies = async () => [
      ...(
        await mockStorage.multiGet([
          'IS_ESIM_ENABLED',
          'DEFAULT_PLAN_COMBINATION_ID',
          'SHOW_ADD_ON_SIGN_UP_VALUE',
        ])
      ).map(([, value]) => value),
      products.getVoucherNotAllowedJourney(),
    ];
    variables().startRemoteVariables();
    const products = require('./constants/products') as typeof import('./constants/products');
    await jest.advanceTimersByTimeAsync(4 * SECOND);
    expect(await copies()).toEqual(['false', '1', 'true', ['QELO_SIM', 'KIVO_MNP_QELO_SIM']]);
    await jest.advanceTimersByTimeAsync(2 * SECOND);
    expect(await copies()).toEqual(['true', '4', 'false', []]);
  });

  test('the last answer holds at the next start without the service', async () => {
    fetchMock.mockImplementation(answer({ response: [{ success: true, vars: { isEsimEnabled: true } }] }));
    await variables().startRemoteVariables();
    jest.resetModules();
    fetchMock.mockRejectedValue(new Error('offline'));
    const { readRemoteVariables, startRemoteVariables } = variables();
    await startRemoteVariables();
    expect(readRemoteVariables()).toMatchObject({ isEsimEnabled: true, signup_default_plan: 1 });
  });
});

describe('help centre', () => {
  const credentials = {
    zendeskClientId: 'client',
    zendeskAppId: 'app',
    zendeskClientId_guestUser: 'guest-client',
    zendeskAppId_guestUser: 'guest-app',
    zendeskKey: 'key',
    zendeskURL: 'https://help.example.com',
  };
  const open = async (given: Record<string, string>) => {
    const helpCentre = load(() => require('./helpCentre') as typeof import('./helpCentre'));
    await helpCentre.zendeskInit(given);
    await helpCentre.zendeskOpenHelpCenter();
    return jest.mocked(require('expo-web-browser') as typeof Browser).openBrowserAsync.mock.calls;
  };

  test('a guest reads the pages for newcomers', async () => {
    await mockStorage.setItem('USER_ID', 'user-1');
    expect(await open(credentials)).toEqual([['https://help.example.com/hc?label_names=onboarding']]);
    expect(told('/access/sdk/anonymous')).toEqual([
      { user: { name: '', email: '' }, notificationToken: 'user-1', appId: 'guest-app' },
    ]);
  });

  test('a subscriber is known by the stored token', async () => {
    state.authReducer.loginData = {};
    await mockStorage.multiSet([
      ['USER_ID', ' '],
      ['USER_TOKEN', 'user-1'],
    ]);
    expect(await open(credentials)).toEqual([['https://help.example.com/hc?label_names=main']]);
    expect(told('/access/sdk/jwt')).toEqual([
      { user: { token: 'user-1' }, notificationToken: 'user-1', appId: 'app' },
    ]);
  });

  test('nothing opens without the credentials of a subscriber', async () => {
    expect(await open({ ...credentials, zendeskClientId: '' })).toEqual([]);
  });
});

describe('session recording', () => {
  const recording = (environment: string) => {
    const { settings } = require('./settings') as typeof import('./settings');
    settings.selectEnvironment = environment;
    settings.sessionRecording = { address: 'https://recording.example.com', appKey: 'built-in' };
    return load(() => require('./sessionRecording') as typeof import('./sessionRecording'));
  };

  test('a live build records, also what came before the start', async () => {
    const { initializeUXCamSDK, logEventInUXCam, setUserPropertyInUXCam, UxCamEvents } = recording('PROD');
    setUserPropertyInUXCam({ userId: 'user-1', city: '' });
    logEventInUXCam(UxCamEvents.PayMovra);
    await initializeUXCamSDK();
    await jest.runAllTimersAsync();
    expect(told('/property')).toMatchObject([{ appKey: 'built-in', name: 'userId', value: 'user-1' }]);
    expect(told('/event')).toMatchObject([{ event: 'pay_movra' }]);
  });

  test('no other build records', async () => {
    const { initializeUXCamSDK, tagScreenNameInUXCam } = recording('UAT');
    await initializeUXCamSDK();
    await tagScreenNameInUXCam('HOME_ROUTE');
    expect(fetchMock).not.toHaveBeenCalled();
  });
});
