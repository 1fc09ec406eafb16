import { defineFeature } from '@/services/state/feature';
import { topupAmountReducer, topupAndPayActionReducer } from './state/topUpAndPay';
import {
  creditReducer,
  creditTransferWatcherSaga,
  dataReducer,
  dataTransferWatcherSaga,
  latestTransferReducer,
  latestTransferWatcherSaga,
  paymentTransferReducer,
  paymentTransferWatcherSaga,
  transferUsageReducer,
  transferUsageWatcherSaga,
} from './state/transfers';

export const feature = defineFeature({
  slices: {
    topupAmountReducer,
    topupAndPayActionReducer,
    creditReducer,
    paymentTransferReducer,
    dataReducer,
    latestTransferReducer,
    transferUsageReducer,
  },
  tasks: [
    creditTransferWatcherSaga,
    paymentTransferWatcherSaga,
    dataTransferWatcherSaga,
    latestTransferWatcherSaga,
    transferUsageWatcherSaga,
  ],
});
