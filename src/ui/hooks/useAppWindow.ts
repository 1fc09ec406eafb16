import { useWindowDimensions } from 'react-native';
import { APP_WINDOW, WIDEST_PHONE } from '@/theme/sizes';

/** The part of the window in which the app stands: all of it, or a column with `side` points on either side. */
export const useAppWindow = () => {
  const window = useWindowDimensions();
  const width = window.width > WIDEST_PHONE ? APP_WINDOW.width : window.width;
  return { width, height: window.height, side: (window.width - width) / 2 };
};
