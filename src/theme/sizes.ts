import { Dimensions, PixelRatio, Platform } from 'react-native';
import { isIos } from '@/services/device/platform';

const DESIGN_WIDTH = 375;

/** From this width on a window is no phone's. On a wide page of a browser the app stands in a frame: public/index.html. */
export const LARGE_WINDOW = Platform.OS === 'web' ? Infinity : 600;

const atStart = Dimensions.get('window');
const shorterSide = Math.min(atStart.width, atStart.height);

/** On a tablet, and on a phone that was unfolded when the app started. */
export const isLargeAtStart = shorterSide >= LARGE_WINDOW;

/**
 * The window for which all sizes are reckoned, once. Tablets are turned and unfolded phones folded while the app is open,
 * so there it is one that always fits: that of a phone as high as their shorter side.
 */
export const APP_WINDOW = isLargeAtStart ? { width: (shorterSide * 9) / 16, height: shorterSide } : atStart;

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
