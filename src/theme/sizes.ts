import { Dimensions, PixelRatio, Platform } from 'react-native';
import { isIos } from '@/services/device/platform';

const DESIGN_WIDTH = 375;

/**
 * No phone is wider, in points, even a large one whose user has chosen Android's smallest display size. On a wide page
 * of a browser the app already stands in a frame: public/index.html.
 */
export const WIDEST_PHONE = Platform.OS === 'web' ? Infinity : 530;

/** Fits into every large window, however it is turned, and into a phone that is folded while the app is open. */
const USUAL_PHONE = { width: 360, height: 640 };

const window = Dimensions.get('window');

/** The window for which all sizes are reckoned, once, when the app starts. */
export const APP_WINDOW = window.width > WIDEST_PHONE ? USUAL_PHONE : window;

const scale = APP_WINDOW.width / DESIGN_WIDTH;
const density = PixelRatio.get();

/** To the phone's pixel, then to the whole point. */
const toWholePoint = (length: number) => Math.round(Math.round(length * density) / density);

/** A length of the 375-point design on this phone. Android draws every length two points smaller. */
export const normalize = (size: number) => toWholePoint(size * scale) - (isIos ? 0 : 2);

/** Like `normalize`, for a few style sheets: on Android the length is neither rounded nor made smaller. */
export const fontNormalize = (size: number) => (isIos ? toWholePoint(size * scale) : size * scale);

/** How far the round top-up button of the tab bar reaches into a subscriber's screen, and some air. */
export const TOP_UP_BUTTON_ROOM = normalize(50);
