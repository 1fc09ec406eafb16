import { defineFeature } from '@/services/state/feature';
import {
  creditCard3dsAndroidReducer,
  creditCardSessionReducer,
  walletCreditCardWatcherSaga,
} from './state/cards';
import {
  paymentReducer,
  paymentSaga,
  paymentUpdateRechargeReducer,
  paymentUpdateRechargeWatcherSaga,
  voucherSubmitReducer,
} from './state/paymentStart';
import { unconfirmedPaymentReducer } from './state/unconfirmed';
import {
  voucherBarCodeValidationReducer,
  voucherPaymentReducer,
  voucherScanScreenNavReducer,
  voucherValidationReducer,
  voucherWatcherSaga,
} from './state/vouchers';
import { walletPaymentWatcherSaga, walletReducer } from './state/wallet';

export const feature = defineFeature({
  slices: {
    creditCardSessionReducer,
    creditCard3dsAndroidReducer,
    paymentReducer,
    paymentUpdateRechargeReducer,
    unconfirmedPaymentReducer,
    walletReducer,
    voucherSubmitReducer,
    voucherValidationReducer,
    voucherBarCodeValidationReducer,
    voucherPaymentReducer,
    voucherScanScreenNavReducer,
  },
  tasks: [
    walletCreditCardWatcherSaga,
    paymentSaga,
    paymentUpdateRechargeWatcherSaga,
    walletPaymentWatcherSaga,
    voucherWatcherSaga,
  ],
});
