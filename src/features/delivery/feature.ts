import { defineFeature } from '@/services/state/feature';
import {
  cancelDeliveryReducer,
  cancelOrderReducer,
  deliveryDetaiReducer,
  deliveryDetailsReducer,
  deliveryTriggerReducer,
} from './delivery';

export const feature = defineFeature({
  slices: {
    deliveryDetailsReducer,
    deliveryDetaiReducer,
    deliveryTriggerReducer,
    cancelOrderReducer,
    cancelDeliveryReducer,
  },
});
