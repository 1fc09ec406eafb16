import { useFonts } from 'expo-font';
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

const latin = {
  'Gilroy-Bold': require('../../assets/fonts/Gilroy-Bold.ttf'),
  'Gilroy-Extrabold': require('../../assets/fonts/Gilroy-Extrabold.ttf'),
  'Gilroy-Regular': require('../../assets/fonts/Gilroy-Regular.ttf'),
  'Gilroy-Medium': require('../../assets/fonts/Gilroy-Medium.ttf'),
  'Gilroy-Black': require('../../assets/fonts/Gilroy-Black.ttf'),
  'Gilroy-Semibold': require('../../assets/fonts/Gilroy-Semibold.ttf'),
  'Gilroy-BoldItalic': require('../../assets/fonts/Gilroy-BoldItalic.ttf'),
  'Gilroy-ExtraboldItalic': require('../../assets/fonts/Gilroy-ExtraboldItalic.ttf'),
  'Gilroy-HeavyItalic': require('../../assets/fonts/Gilroy-HeavyItalic.ttf'),
};
const arabic = {
  NeoSansW23: require('../../assets/fonts/NeoSansW23.ttf'),
  'NeoSansW23-Medium': require('../../assets/fonts/NeoSansW23-Medium.ttf'),
  'NeoSansW23-Black': require('../../assets/fonts/NeoSansW23-Black.ttf'),
};

/** True once the faces of this run are there. Without them the platform's own face serves. */
export const useFaces = () => {
  const [areLoaded, failure] = useFonts(isRTL() ? arabic : latin);
  return areLoaded || Boolean(failure);
};
