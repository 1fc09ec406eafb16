import { defineFeature } from '@/services/state/feature';
import { additionalCreditReducer } from './state/additionalCredit';
import { cartServiceReducer, cartServiceWatcherSaga, planSelectionSaveReducer } from './state/cart';
import { promotionsUsageWatcher, promotionValidateReducer } from './state/codeValidation';
import { productReducer, productRequestReducer, productSaga } from './state/productOrder';
import { promotionCartReducer, promotionCartWatcherSaga } from './state/promotionCart';
import { checkoutStatusReducer, checkoutSummaryReducer } from './state/summary';

export const feature = defineFeature({
  slices: {
    planSelectionSaveReducer,
    cartServiceReducer,
    checkoutSummaryReducer,
    checkoutStatusReducer,
    productReducer,
    productRequestReducer,
    promotionCartReducer,
    promotionValidateReducer,
    additionalCreditReducer,
  },
  tasks: [cartServiceWatcherSaga, productSaga, promotionCartWatcherSaga, promotionsUsageWatcher],
});
