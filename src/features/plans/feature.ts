import { defineFeature } from '@/services/state/feature';
import { planBoosterSaveReducer, planBoosterWatcherSaga } from './booster';
import { activateBundleOfferReducer } from './bundleOfferActivation';
import { planOfferReducer, planSelectionReducer } from './catalogue';
import { planDowngradeSaveReducer, planDowngradeSaveSaga } from './downgrade';
import { nextMonthPlanReducer, nextMonthPlanWatcherSaga } from './nextMonth';
import { planRenewalReducer, planRenewalSubscribeReducer } from './planPurchase';

export const feature = defineFeature({
  slices: {
    planSelectionReducer,
    planOfferReducer,
    planRenewalReducer,
    planRenewalSubscribeReducer,
    nextMonthPlanReducer,
    planBoosterSaveReducer,
    planDowngradeSaveReducer,
    activateBundleOfferReducer,
  },
  tasks: [nextMonthPlanWatcherSaga, planBoosterWatcherSaga, planDowngradeSaveSaga],
});
