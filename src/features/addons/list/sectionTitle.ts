import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import {
  APP_ADDON,
  CUG_ADDON,
  DAILY_ADDON,
  DATA_ADDON,
  DIGITAL_IRAQCINEMA,
  INTL_ADDON,
  ROAM_ADDON,
} from '@/services/constants/products';

const titles: Partial<Record<string, TextKey>> = {
  [APP_ADDON]: 'app_add_ons',
  [DATA_ADDON]: 'data_add_ons',
  [DAILY_ADDON]: 'daily_passes_title',
  [CUG_ADDON]: 'cug_add_ons',
  [DIGITAL_IRAQCINEMA]: 'vediz_aruvur_tickets',
  [INTL_ADDON]: 'add_ons_selection_international_addons',
  [ROAM_ADDON]: 'add_ons_selection_roaming_addons',
};

export const getAddonText = (offerType: string) => {
  const title = titles[offerType];
  return title ? strings(title) : '';
};
