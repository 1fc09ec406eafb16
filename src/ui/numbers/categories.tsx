import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { COLOR_MSISDN_GOLDEN, COLOR_MSISDN_SILVER, COLOR_MSISIDN_BRONZE, COLOR_WHITE } from '@/theme/colors';
import { type Drawing, images } from '@/theme/images';

type Category = { Crown: Drawing; color: string; textColor: string; name: TextKey };

const { goldCrown, silverCrown, bronzeCrown } = images.svgImages.msisdn;

const categories: Record<string, Category> = {
  gold: {
    Crown: goldCrown,
    color: COLOR_MSISDN_GOLDEN,
    textColor: '#5B5011',
    name: 'onboarding_select_msisdn_my_own_number_search_gold_locale_text',
  },
  silver: {
    Crown: silverCrown,
    color: COLOR_MSISDN_SILVER,
    textColor: '#404040',
    name: 'onboarding_select_msisdn_my_own_number_search_silver_locale_text',
  },
  bronze: {
    Crown: bronzeCrown,
    color: COLOR_MSISIDN_BRONZE,
    textColor: '#59351A',
    name: 'onboarding_select_msisdn_my_own_number_search_bronze_locale_text',
  },
};

/** The price category of a number, in whatever letter case the server names it. */
const categoryOf = (name?: string | null): Category | undefined => categories[name?.toLowerCase() ?? ''];

export const getIcon = (category?: string | null) => {
  const Crown = categoryOf(category)?.Crown;
  return Crown && <Crown />;
};

export const getName = (category?: string | null) => {
  const known = categoryOf(category);
  return known && strings(known.name);
};

export const getColor = (category?: string | null) => categoryOf(category)?.color ?? COLOR_WHITE;
export const getTextColor = (category?: string | null) => categoryOf(category)?.textColor ?? '#59351A';
