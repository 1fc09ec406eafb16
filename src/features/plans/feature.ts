import { defineFeature } from '@/services/state/feature';
import { activateBundleOfferReducer, planDowngradeSaveSaga } from './bundleOfferActivation';
import { planOfferReducer, planSelectionReducer } from './catalogue';
import { planRenewalSubscribeReducer } from './planPurchase';

export const feature = defineFeature({
  slices: {
    planSelectionReducer,
    planOfferReducer,
    planRenewalSubscribeReducer,
    activateBundleOfferReducer,
  },
  tasks: [planDowngradeSaveSaga],
});
