import { isAppLangKurdish } from '@/i18n/locale';
import { Gilroy } from './fonts';

/** The app's face for elements that the browser draws by itself, as CSS wants it. Kurdish has the platform's own. */
export const cssFont = (size: number, face: 'Regular' | 'Semibold' = 'Regular') =>
  `${face === 'Semibold' ? '600 ' : ''}${size}px ${isAppLangKurdish() ? '' : `"${Gilroy[face]}", `}system-ui`;
