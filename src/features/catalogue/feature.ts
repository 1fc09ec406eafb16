import { defineFeature } from '@/services/state/feature';
import { planOfferReducer, planSelectionReducer } from './state/catalogue';
import { productCatalogReducer } from './state/subscriberCatalogue';

export const feature = defineFeature({
  slices: { planSelectionReducer, planOfferReducer, productCatalogReducer },
});
