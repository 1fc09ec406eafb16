import { getState } from '@/services/state/handle';
import { ARABIC_LANGUAGE, KURDISH_LANGUAGE } from './locale';

export type LocalizedName = { nameEn?: string; nameAr?: string; nameKu?: string };

/** The name of a catalogue record in the stored language. There is no fallback between languages. */
export const getLocaleNameTranslation = (record?: LocalizedName | null) => {
  const { languageCode } = getState().appPersistReducer;
  if (languageCode === ARABIC_LANGUAGE) return record?.nameAr;
  if (languageCode === KURDISH_LANGUAGE) return record?.nameKu;
  return record?.nameEn;
};
