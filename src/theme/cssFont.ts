import { isAppLangKurdish } from '@/i18n/locale';
import { VIOLET_COLOR } from './colors';
import { Gilroy } from './fonts';

/** The app's face for elements that the browser draws by itself, as CSS wants it. Kurdish has the platform's own. */
export const cssFont = (size: number, face: 'Regular' | 'Semibold' = 'Regular') =>
  `${face === 'Semibold' ? '600 ' : ''}${size}px ${isAppLangKurdish() ? '' : `"${Gilroy[face]}", `}system-ui`;

/** The look of a button in the browser's own dialogs. */
export const cssDialogButton = () =>
  `border:0;background:none;color:${VIOLET_COLOR};font:${cssFont(15, 'Semibold')};padding:10px 14px`;
