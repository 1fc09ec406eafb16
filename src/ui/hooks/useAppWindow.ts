import { useWindowDimensions } from 'react-native';
import { APP_WINDOW, LARGE_WINDOW } from '@/theme/sizes';

/** The part of the window in which the app stands: all of it, or a column with `side` points on either side. */
export const useAppWindow = () => {
  const { width, height } = useWindowDimensions();
  const side = width < LARGE_WINDOW ? 0 : Math.max(0, Math.round((width - APP_WINDOW.width) / 2));
  return { width: width - 2 * side, height, side };
};
