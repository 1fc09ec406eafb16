import { appEventBus } from '@/services/appEventBus';
import { handleAppLaunchEvents, setupRudderStackClient } from './analytics';
import { logoutApp } from './logout';
import { getReady, getReadyAgain } from './startUp';

/** Begins as soon as the stored state is back, while the faces are loaded and the views made. */
export const startUp = () => {
  appEventBus.on('app-logout', () => logoutApp(false));
  appEventBus.on('app-force-logout', () => logoutApp(true));
  getReady();
  setupRudderStackClient().then(handleAppLaunchEvents);
};

/** From the connection dialog. */
export const startUpAgain = () => {
  setupRudderStackClient();
  getReadyAgain();
};
