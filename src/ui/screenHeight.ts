import { Dimensions, Platform } from 'react-native';

/** The full height of the phone's screen. A browser answers with the desk's screen, so there it is the page's. */
export const screenHeight = () => Dimensions.get(Platform.OS === 'web' ? 'window' : 'screen').height;
