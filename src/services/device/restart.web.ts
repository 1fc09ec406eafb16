import { isConnected, whenOnline } from './network';
import { hideSplashScreen } from './splashScreen';

/**
 * Loads the page anew. Without a network there would be no page, so that waits for the connection. No link is handed
 * over: in a browser each opens a page of its own.
 */
export const restartApp = async (_link?: string) => {
  if (!(await isConnected())) hideSplashScreen();
  await whenOnline();
  location.reload();
};
