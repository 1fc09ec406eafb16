import { Platform } from 'react-native';
import { isAppLangKurdish } from '@/i18n/locale';
import { Gilroy } from '@/theme/fonts';

/** The packaged faces are not made for Kurdish. In a drawing the browser has no face of its own that fits. */
export const getFace = () =>
  isAppLangKurdish() ? Platform.select({ web: 'sans-serif', default: undefined }) : Gilroy.Extrabold;
