import { useEffect, useState } from 'react';
import { Gilroy } from '../fonts';
import type { Faces } from './types';

const files: Record<string, string> = {
  'Gilroy-Bold': require('../../../assets/fonts/Gilroy-Bold.woff2'),
  'Gilroy-Extrabold': require('../../../assets/fonts/Gilroy-Extrabold.woff2'),
  'Gilroy-Regular': require('../../../assets/fonts/Gilroy-Regular.woff2'),
  'Gilroy-Medium': require('../../../assets/fonts/Gilroy-Medium.woff2'),
  'Gilroy-Black': require('../../../assets/fonts/Gilroy-Black.woff2'),
  'Gilroy-Semibold': require('../../../assets/fonts/Gilroy-Semibold.woff2'),
  'Gilroy-BoldItalic': require('../../../assets/fonts/Gilroy-BoldItalic.woff2'),
  'Gilroy-ExtraboldItalic': require('../../../assets/fonts/Gilroy-ExtraboldItalic.woff2'),
  'Gilroy-HeavyItalic': require('../../../assets/fonts/Gilroy-HeavyItalic.woff2'),
  NeoSansW23: require('../../../assets/fonts/NeoSansW23.woff2'),
  'NeoSansW23-Medium': require('../../../assets/fonts/NeoSansW23-Medium.woff2'),
  'NeoSansW23-Black': require('../../../assets/fonts/NeoSansW23-Black.woff2'),
};

// The browser fetches a face that it knows when a text first needs it.
for (const [name, file] of Object.entries(files)) {
  document.fonts.add(new FontFace(name, `url("${file}")`, { display: 'swap' }));
}

const fetchFaces = (...names: string[]) =>
  Promise.allSettled(names.map(name => document.fonts.load(`1em "${name}"`)));

export const fetchFirstFaces: Faces['fetchFirstFaces'] = () => fetchFaces(Gilroy.Semibold, Gilroy.Bold);

export const useFaces: Faces['useFaces'] = () => {
  const [areLoaded, setAreLoaded] = useState(false);
  useEffect(() => {
    fetchFirstFaces().then(() => setAreLoaded(true));
  }, []);
  return areLoaded;
};

export const fetchUsualFaces: Faces['fetchUsualFaces'] = () =>
  fetchFaces(Gilroy.Regular, Gilroy.Medium, Gilroy.Extrabold);
