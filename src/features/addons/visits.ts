import { ROAM_ADDON } from '@/services/constants/products';
import type { Visits } from '@/services/visits';
import type { AddonOffer } from './state/offers';

const offer: AddonOffer = {
  CatalogItemId: 612,
  OfferType: ROAM_ADDON,
  CyclePeriod: '2',
  CyclePeriodInterval: '7',
  TemplateAttr: { RoamingDataRegionList: ['Zone 1'] },
  addOnValue: { dataValue: -500, voiceValue: -15, textValue: 0 },
  impactAmount: 7500,
  currency: 'IQD',
  addonName: 'A week abroad',
  addonDescription: '',
  endTime: '',
};
const abroad = { data: [[offer]], type: ROAM_ADDON };

export const visits: Visits = {
  MANAGE_ADDON: { params: { isCurrentPlanValid: true } },
  ADD_ON_COUNTRY_LIST: { params: abroad },
  ROAMING_DETAILS: { params: { ...abroad, country: { countryCode: 'JO', name: 'Jordan', zone: 'Zone 1' } } },
};
