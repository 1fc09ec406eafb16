import { getState } from '../state/handle';
import {
  type Details,
  forgetIdentity,
  getContext,
  identify,
  setAdvertisingId,
  startLifecycleEvents,
  take,
} from './client';

// No call waits for the service, and none fails.

export const startAnalytics = startLifecycleEvents;

/** Names come from the text tables ("event_..."), which give them in English in every language. */
export const trackEvent = async (event: string, properties: Details = {}, options: Details | null = {}) =>
  take({ type: 'track', event, properties, ...options });

export const trackScreen = async (name: string, properties: Details = {}, options: Details | null = {}) =>
  take({ type: 'screen', name, properties, ...options });

/** A signed-out user is stored as a single blank: then the profile may still know the id. */
const resolveId = (id?: string | null) => (id === ' ' ? getState().profileReducer.profile?.user : id);

export const registerUserId = async (
  id: string | null | undefined,
  traits: Details = {},
  options: Details | null = {},
) => {
  const user = resolveId(id);
  if (user?.trim()) identify(user, traits, options ?? {});
};

/** Tells more about the same user. */
export const registerAttributes = registerUserId;

export const resetRudderStackClient = async () => forgetIdentity();

/** What the service knows of the device and the app: orders carry it along. */
export const getRudderContext = getContext;

export { setAdvertisingId };
