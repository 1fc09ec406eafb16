import { defineFeature } from '@/services/state/feature';
import { deliveryDetailRequestReducer, deliveryDetailRequestWatcherSaga } from './state/addressRequest';
import { cancelDeliveryReducer, cancelOrderReducer, cancelOrderWatcherSaga } from './state/cancellation';
import {
  deliveryDetaiReducer,
  deliveryDetailsReducer,
  deliveryDetailsWatcherSaga,
  deliveryTriggerReducer,
  deliveryTriggerWatcherSaga,
} from './state/delivery';
import { deliverySelectReducer } from './state/deliveryMethod';
import { storeReducer, storeWatcherSaga } from './state/pickupStores';
import {
  backFromTrackingScreenReducer,
  deliveryCheckReducer,
  reorderDeliveryReducer,
} from './state/restingSlices';
import {
  deliveryTimeReducer,
  deliveryTimeWatcherSaga,
  reserveTimeSlotReducer,
  reserveTimeSlotWatcherSaga,
} from './state/timeSlots';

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
