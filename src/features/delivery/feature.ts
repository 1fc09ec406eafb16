import { defineFeature } from '@/services/state/feature';
import { deliveryDetailRequestReducer, deliveryDetailRequestWatcherSaga } from './addressRequest';
import { cancelDeliveryReducer, cancelOrderReducer, cancelOrderWatcherSaga } from './cancellation';
import {
  deliveryDetaiReducer,
  deliveryDetailsReducer,
  deliveryDetailsWatcherSaga,
  deliveryTriggerReducer,
  deliveryTriggerWatcherSaga,
} from './delivery';
import { deliverySelectReducer } from './deliveryMethod';
import { storeReducer, storeWatcherSaga } from './pickupStores';
import { backFromTrackingScreenReducer, deliveryCheckReducer, reorderDeliveryReducer } from './restingSlices';
import {
  deliveryTimeReducer,
  deliveryTimeWatcherSaga,
  reserveTimeSlotReducer,
  reserveTimeSlotWatcherSaga,
} from './timeSlots';

export const feature = defineFeature({
  slices: {
    deliverySelectReducer,
    storeReducer,
    deliveryDetailRequestReducer,
    deliveryTimeReducer,
    reserveTimeSlotReducer,
    deliveryDetailsReducer,
    deliveryDetaiReducer,
    deliveryTriggerReducer,
    cancelOrderReducer,
    cancelDeliveryReducer,
    reorderDeliveryReducer,
    deliveryCheckReducer,
    backFromTrackingScreenReducer,
  },
  tasks: [
    storeWatcherSaga,
    deliveryDetailRequestWatcherSaga,
    deliveryTimeWatcherSaga,
    reserveTimeSlotWatcherSaga,
    deliveryDetailsWatcherSaga,
    deliveryTriggerWatcherSaga,
    cancelOrderWatcherSaga,
  ],
});
