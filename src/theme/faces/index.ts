import { useFonts } from 'expo-font';
import { isRTL } from '@/i18n/direction';
import type { Faces } from './types';

const latin = {
  'Gilroy-Bold': require('../../../assets/fonts/Gilroy-Bold.ttf'),
  'Gilroy-Extrabold': require('../../../assets/fonts/Gilroy-Extrabold.ttf'),
  'Gilroy-Regular': require('../../../assets/fonts/Gilroy-Regular.ttf'),
  'Gilroy-Medium': require('../../../assets/fonts/Gilroy-Medium.ttf'),
  'Gilroy-Black': require('../../../assets/fonts/Gilroy-Black.ttf'),
  'Gilroy-Semibold': require('../../../assets/fonts/Gilroy-Semibold.ttf'),
  'Gilroy-BoldItalic': require('../../../assets/fonts/Gilroy-BoldItalic.ttf'),
  'Gilroy-ExtraboldItalic': require('../../../assets/fonts/Gilroy-ExtraboldItalic.ttf'),
  'Gilroy-HeavyItalic': require('../../../assets/fonts/Gilroy-HeavyItalic.ttf'),
};
const arabic = {
  'Gilroy-Bold': latin['Gilroy-Bold'],
  NeoSansW23: require('../../../assets/fonts/NeoSansW23.ttf'),
  'NeoSansW23-Medium': require('../../../assets/fonts/NeoSansW23-Medium.ttf'),
  'NeoSansW23-Black': require('../../../assets/fonts/NeoSansW23-Black.ttf'),
};

export const useFaces: Faces['useFaces'] = () => {
  const [areLoaded, failure] = useFonts(isRTL() ? arabic : latin);
  return areLoaded || Boolean(failure);
};

// A phone has loaded them all at the start.
export const fetchFirstFaces: Faces['fetchFirstFaces'] = async () => {};
export const fetchUsualFaces: Faces['fetchUsualFaces'] = async () => {};
