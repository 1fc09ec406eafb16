import { configureLocale, getLocale } from '@/i18n/locale';
import { whenTableIsThere } from '@/i18n/tables';
import { appEventBus } from '@/services/appEventBus';
import { restartApp } from '@/services/device/restart';
import { followOtherTabs } from '@/services/identity/otherTabs';
import { beginLastTry, isAnythingUnread } from '@/services/storage/carefully';
import { fetchFirstFaces } from '@/theme/faces';
import { storedSlicesAreRestored } from '../store';
import { handleAppLaunchEvents, setupRudderStackClient } from './analytics';
import { logoutApp } from './logout';
import { askToTryAgain, getReady, getReadyAgain } from './startUp';

const begin = async () => {
  followOtherTabs();
  await storedSlicesAreRestored;
  configureLocale();
  whenTableIsThere(getLocale(), () => {});
  fetchFirstFaces();
  if (isAnythingUnread()) return askToTryAgain();
  appEventBus.on('app-logout', () => logoutApp(false));
  appEventBus.on('app-force-logout', () => logoutApp(true));
  getReady();
  setupRudderStackClient().then(handleAppLaunchEvents);
};

let begun: Promise<void> | undefined;

/**
 * Restores the stored state, and with it the language, then asks the servers. None of it needs a view: in a browser it
 * begins while the views are still on their way. Resolves when the views may appear.
 */
export const startUp = () => (begun ??= begin());

/** The connection dialog's "Try again". */
export const startUpAgain = () => {
  if (isAnythingUnread()) return beginLastTry().finally(restartApp);
  setupRudderStackClient();
  getReadyAgain();
};
