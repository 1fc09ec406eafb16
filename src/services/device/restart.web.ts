import { isConnected, whenOnline } from './network';
import { hideSplashScreen } from './splashScreen';

/** Loads the page anew. Without a network there would be no page, so that waits for the connection. */
export const restartApp = async () => {
  if (!(await isConnected())) hideSplashScreen();
  await whenOnline();
  location.reload();
};
