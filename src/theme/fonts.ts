import type { TextStyle } from 'react-native';
import { isRTL } from '@/i18n/direction';

const face = (latin: string, arabic: string) => (isRTL() ? arabic : latin);

/** The face of each weight: Latin or Arabic script, by the layout direction of this run. */
export const Gilroy = {
  Bold: face('Gilroy-Bold', 'NeoSansW23-Medium'),
  Extrabold: face('Gilroy-Extrabold', 'NeoSansW23-Black'),
  Regular: face('Gilroy-Regular', 'NeoSansW23'),
  Medium: face('Gilroy-Medium', 'NeoSansW23-Medium'),
  Black: face('Gilroy-Black', 'NeoSansW23-Black'),
  Semibold: face('Gilroy-Semibold', 'NeoSansW23-Medium'),
  BoldItalic: face('Gilroy-BoldItalic', 'NeoSansW23-Medium'),
  ExtraboldItalic: face('Gilroy-ExtraboldItalic', 'NeoSansW23-Black'),
  HeavyItalic: face('Gilroy-HeavyItalic', 'NeoSansW23-Black'),
  ArabicEnglishBold: 'Gilroy-Bold',
};

type Face = Pick<TextStyle, 'fontFamily'> & { fontWeight: TextStyle['fontWeight'] | null };

/** The face and weight of a base text style: none, unless the caller names them. */
export const fontMaker = ({ fontFamily, fontWeight = null }: Partial<Face> = {}): Face => ({
  fontFamily,
  fontWeight,
});
