import { Dimensions, Platform } from 'react-native';
import { normalize } from '@/theme/sizes';

/** The highest that a browser's page has been: it is lower while a phone's keyboard is open. */
let highestPage = 0;

/** The full height of the phone's screen. A browser answers with the desk's screen, so there it is the page's. */
export const screenHeight = () => {
  if (Platform.OS !== 'web') return Dimensions.get('screen').height;
  highestPage = Math.max(highestPage, Dimensions.get('window').height);
  return highestPage;
};

/** Decided once, as all sizes are: a tablet may be turned, and the page of a browser grow. */
export const isShortScreen = screenHeight() < normalize(720);

/** A length of a picture that gives way on a short screen, so that the button below it stays in view. */
export const inPicture = (length: number) => normalize(length) * (isShortScreen ? 0.5 : 1);
