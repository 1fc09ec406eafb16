import { defineFeature } from '@/services/state/feature';
import { topupAmountReducer, topupAndPayActionReducer } from './topUpAndPay';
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
} from './transfers';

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
