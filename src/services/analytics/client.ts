import AsyncStorage from '@react-native-async-storage/async-storage';
import { AppState, Dimensions, Platform } from 'react-native';
import { getLocale } from '@/i18n/locale';
import { appVersion, buildNumber, getDeviceId } from '../device/info';
import { beforeRestart } from '../device/restartMark';
import { uuidv4 } from '../device/uuid';
import { logError } from '../logger';
import { reach } from '../outside';
import { settings } from '../settings';

export type Details = Record<string, unknown>;

/** Milliseconds: events of the same moment travel together. */
const SEND_AFTER = 1000;
const LAST_VERSION = 'ANALYTICS_LAST_VERSION';
const KEPT = 'ANALYTICS_KEPT';
/** The first ones stay: they tell how the app came to this device. */
const MOST_KEPT = 200;
/** On a slow network a long batch is given up before it has arrived, and its bytes are paid for each time. */
const MOST_AT_ONCE = 20;

let identity: { userId?: string; traits: Details } = { traits: {} };
let advertisingId: Promise<string | undefined> | undefined;
let waiting: Details[] = [];
let timer: ReturnType<typeof setTimeout> | undefined;

/** The phone's id for advertisements, where the user lets apps have it. */
const readAdvertisingId = async () => {
  if (Platform.OS === 'web') return undefined;
  const { getAdvertisingIdAsync } = await import('expo-tracking-transparency');
  return (await getAdvertisingIdAsync()) ?? undefined;
};

/** What the service is told of the device and the app. */
export const getContext = async () => {
  const { traits } = identity;
  const { width, height, scale } = Dimensions.get('window');
  advertisingId ??= readAdvertisingId().catch(() => undefined);
  return {
    app: { name: 'tazu', version: appVersion, build: buildNumber },
    device: { id: await getDeviceId(), type: Platform.OS, advertisingId: await advertisingId },
    os: { name: Platform.OS, version: String(Platform.Version ?? '') },
    screen: { width, height, density: scale },
    locale: getLocale(),
    timezone: Intl.DateTimeFormat().resolvedOptions().timeZone,
    traits,
  };
};

const readKept = async (): Promise<Details[]> => JSON.parse((await AsyncStorage.getItem(KEPT)) ?? '[]');

/** Each event keeps the id of its own user. What is told about him is not left in the plain storage. */
const keep = (messages: Details[]) => {
  const events = messages.filter(({ type }) => type !== 'identify').slice(0, MOST_KEPT);
  return AsyncStorage.setItem(KEPT, JSON.stringify(events.map(({ traits, ...event }) => event)));
};

/** Whether nothing is left to do for these messages: the service has them, or refuses them. */
const send = async (messages: Details[]) => {
  const context = await getContext();
  const batch = messages.map(({ traits, ...message }) => ({
    ...message,
    anonymousId: context.device.id,
    context: { ...context, traits },
  }));
  const { address, writeKey } = settings.analytics;
  const answer = await reach(
    address,
    '/v1/batch',
    { batch },
    { Authorization: `Basic ${btoa(`${writeKey}:`)}` },
  );
  // What the service refuses it would refuse again, and all that follows with it.
  return !!answer && answer.status < 500;
};

const sendBatch = async () => {
  const kept = await readKept().catch(() => []);
  let messages = [...kept, ...waiting];
  waiting = [];
  clearTimeout(timer);
  timer = undefined;
  while (messages.length) {
    const isDone = await send(messages.slice(0, MOST_AT_ONCE));
    if (isDone) messages = messages.slice(MOST_AT_ONCE);
    // Also in between: the app may end before the rest has arrived.
    if (!isDone || kept.length) await keep(messages);
    if (!isDone) return;
  }
};

// A first run may restart for its direction before it has told of the installation.
beforeRestart(async () => keep([...(await readKept()), ...waiting]));

let lastBatch = Promise.resolve();

/** Each batch begins with what the one before has left. The service knows the ids of what it gets twice. */
const sendWaiting = () => {
  lastBatch = lastBatch.then(sendBatch).catch(logError);
};

/** Takes a message. The service gets it within a second or so, or when the app leaves the foreground. */
export const take = (message: Details) => {
  if (!settings.analytics.address) return;
  waiting.push({ ...identity, messageId: uuidv4(), originalTimestamp: new Date().toISOString(), ...message });
  timer ??= setTimeout(sendWaiting, SEND_AFTER);
};

export const identify = (userId: string, traits: Details, options: Details) => {
  const known = identity.userId === userId ? identity.traits : {};
  identity = { userId, traits: { ...known, ...traits } };
  take({ type: 'identify', ...options });
};

export const forgetIdentity = () => {
  identity = { traits: {} };
};

export const setAdvertisingId = (id: string) => {
  advertisingId = Promise.resolve(id);
};

const takeLifecycleEvent = (event: string, properties: Details = {}) =>
  take({ type: 'track', event, properties });

let isStarted = false;

/** Tells of installations, updates, and the app's coming and going. */
export const startLifecycleEvents = async () => {
  if (isStarted) return;
  isStarted = true;
  AppState.addEventListener('change', next => {
    if (next === 'active') takeLifecycleEvent('Application Opened', { from_background: true });
    if (next !== 'background') return;
    takeLifecycleEvent('Application Backgrounded');
    sendWaiting();
  });

  const version = appVersion;
  const lastVersion = await AsyncStorage.getItem(LAST_VERSION).catch(() => version);
  if (!lastVersion) takeLifecycleEvent('Application Installed', { version });
  else if (lastVersion !== version) {
    takeLifecycleEvent('Application Updated', { version, previous_version: lastVersion });
  }
  takeLifecycleEvent('Application Opened', { from_background: false, version });
  AsyncStorage.setItem(LAST_VERSION, version).catch(() => {});
};
