import { defineFeature } from '@/services/state/feature';
import { additionalCreditReducer } from './additionalCredit';
import { cartServiceReducer, cartServiceWatcherSaga, planSelectionSaveReducer } from './cart';
import { promotionsUsageWatcher, promotionValidateReducer } from './codeValidation';
import { productReducer, productRequestReducer, productSaga } from './productOrder';
import { promotionCartReducer, promotionCartWatcherSaga } from './promotionCart';
import { checkoutStatusReducer, checkoutSummaryReducer } from './summary';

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
