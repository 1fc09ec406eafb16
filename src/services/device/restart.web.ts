import { hideSplashScreen } from './splashScreen';

/** Loads the page anew. Without a network there would be no page, so that waits for the connection. */
export const restartApp = () => {
  if (navigator.onLine) return location.reload();
  hideSplashScreen();
  addEventListener('online', () => location.reload(), { once: true });
};
