import { APP_EVENTS_ENUM } from './constants/app';

/** The events and what they carry. */
export type AppEvents = {
  /** The identity server refused a refresh: signs out whoever is online and signed in. */
  'app-logout': 'logout';
  /** Signs out in every case. */
  'app-force-logout': undefined;
  [APP_EVENTS_ENUM.navigationStateChanged]: '1';
  /** The route name of the tab. */
  [APP_EVENTS_ENUM.navigationBottomTabPressed]: string;
  [APP_EVENTS_ENUM.popNavigationTopupAndPay]: '';
  [APP_EVENTS_ENUM.popSettingsNavigationToRoot]: '';
  [APP_EVENTS_ENUM.notificationDeeplink]: string;
  [APP_EVENTS_ENUM.startGamificationApiPoll]: undefined;
  disable_back_on_voucher_payment: true;
  user_order_cancelled: true;
  /** Kivo has confirmed who owns the number: the checkout goes on to the payment. */
  identity_accepted: undefined;
  /** An account whose password was forgotten belongs to this provider: the login screen signs in through it. */
  social_login_chosen: string;
};
type Name = keyof AppEvents;
type Listener<Event extends Name> = (payload: AppEvents[Event]) => void;

const listeners = new Map<Name, Listener<any>[]>();
const of = (name: Name) => listeners.get(name) ?? [];

/** Signals that are not state, between screens and services that don't know each other. Nothing is kept for latecomers. */
export const appEventBus = {
  on<Event extends Name>(name: Event, listener: Listener<Event>) {
    listeners.set(name, [...of(name), listener]);
  },
  /** Returns once every listener has run. */
  emit<Event extends Name>(
    name: Event,
    ...[payload]: AppEvents[Event] extends undefined ? [] : [AppEvents[Event]]
  ) {
    of(name).forEach(listener => listener(payload));
  },
  removeListener<Event extends Name>(name: Event, listener: Listener<Event>) {
    listeners.set(
      name,
      of(name).filter(other => other !== listener),
    );
  },
  removeAllListeners(name: Name) {
    listeners.delete(name);
  },
};
