import { Dimensions, Platform } from 'react-native';
import { normalize } from '@/theme/sizes';

/** The full height of the phone's screen. A browser answers with the desk's screen, so there it is the page's. */
export const screenHeight = () => Dimensions.get(Platform.OS === 'web' ? 'window' : 'screen').height;

export const isShortScreen = () => screenHeight() < normalize(720);

/** A length of a picture that gives way on a short screen, so that the button below it stays in view. */
export const inPicture = (length: number) => normalize(length) * (isShortScreen() ? 0.5 : 1);
