import { Dimensions, Platform } from 'react-native';
import { APP_WINDOW, isLargeAtStart, normalize } from '@/theme/sizes';

/** The highest that a browser's page has been: it is lower while a phone's keyboard is open. */
let highestPage = 0;

/**
 * The full height of the phone's screen. On a large one it is that of the window for which the sizes are reckoned. A
 * browser answers with the desk's screen, so there it is the page's.
 */
export const screenHeight = () => {
  if (isLargeAtStart) return APP_WINDOW.height;
  if (Platform.OS !== 'web') return Dimensions.get('screen').height;
  highestPage = Math.max(highestPage, Dimensions.get('window').height);
  return highestPage;
};

export const isShortScreen = () => screenHeight() < normalize(720);

/** A length of a picture that gives way on a short screen, so that the button below it stays in view. */
export const inPicture = (length: number) => normalize(length) * (isShortScreen() ? 0.5 : 1);
