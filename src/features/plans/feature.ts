import { defineFeature } from '@/services/state/feature';
import { planBoosterSaveReducer, planBoosterWatcherSaga } from './state/booster';
import { activateBundleOfferReducer } from './state/bundleOfferActivation';
import { planDowngradeSaveReducer, planDowngradeSaveSaga } from './state/downgrade';
import { nextMonthPlanReducer, nextMonthPlanWatcherSaga } from './state/nextMonth';
import { planPurchaseWatcher, planRenewalReducer, planRenewalSubscribeReducer } from './state/planPurchase';

export const feature = defineFeature({
  slices: {
    planRenewalReducer,
    planRenewalSubscribeReducer,
    nextMonthPlanReducer,
    planBoosterSaveReducer,
    planDowngradeSaveReducer,
    activateBundleOfferReducer,
  },
  tasks: [planPurchaseWatcher, nextMonthPlanWatcherSaga, planBoosterWatcherSaga, planDowngradeSaveSaga],
});
