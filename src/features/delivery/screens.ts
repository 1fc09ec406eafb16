import type { Screens } from '@/services/state/feature';
import { DeliveryDetails } from './address/DeliveryDetails';
import { SelectLocation } from './address/SelectLocation';
import { DeliveryCitySelect } from './method/DeliveryCitySelect';
import { DeliverySelect } from './method/DeliverySelect';
import { StorePickup } from './method/StorePickup';
import { ChooseAnotherTime } from './slots/ChooseAnotherTime';
import { ChooseDeliveryTime } from './slots/ChooseDeliveryTime';
import { SuggestedDeliveryTime } from './slots/SuggestedDeliveryTime';

export const screens: Screens = {
  DELIVERY_SELECT: () => DeliverySelect,
  DELIVERY_CITY_SELECT: () => DeliveryCitySelect,
  STORE_LISTING: () => StorePickup,
  DELIVERY_DETAILS: () => DeliveryDetails,
  'home/DELIVERY_DETAILS': () => SelectLocation,
  SUGGESTED_DELIVERY: () => ChooseDeliveryTime,
  'home/SUGGESTED_DELIVERY': () => SuggestedDeliveryTime,
  CHOOSE_DELIVERY: () => ChooseAnotherTime,
};
