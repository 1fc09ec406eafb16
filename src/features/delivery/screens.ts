import type { Screens } from '@/services/state/feature';
import { NewcomerAddress, SubscriberAddress } from './address/AddressFormAlone';
import { DeliveryDetails } from './address/DeliveryDetails';
import { SelectLocation } from './address/SelectLocation';
import { CancelOrder, CancelOrderInApp } from './ending/CancelOrder';
import { OrderFailure, OrderFailureRevamp } from './ending/OrderFailure';
import { DeliveryCitySelect } from './method/DeliveryCitySelect';
import { DeliverySelect } from './method/DeliverySelect';
import { StorePickup } from './method/StorePickup';
import { RegistrationCompletedAcknowledgement } from './orderStatus/RegistrationCompletedAcknowledgement';
import { ChooseAnotherTime } from './slots/ChooseAnotherTime';
import { ChooseDeliveryTime } from './slots/ChooseDeliveryTime';
import { SuggestedDeliveryTime } from './slots/SuggestedDeliveryTime';
import { NewLineTracking } from './tracking/NewLineTracking';
import { OrderTracking } from './tracking/OrderTracking';

export const screens = {
  DELIVERY_SELECT: () => DeliverySelect,
  DELIVERY_CITY_SELECT: () => DeliveryCitySelect,
  STORE_LISTING: () => StorePickup,
  DELIVERY_DETAILS: () => DeliveryDetails,
  'home/DELIVERY_DETAILS': () => SelectLocation,
  EXTRA_DELIVERY_DETAILS: () => NewcomerAddress,
  'home/EXTRA_DELIVERY_DETAILS': () => SubscriberAddress,
  SUGGESTED_DELIVERY: () => ChooseDeliveryTime,
  'home/SUGGESTED_DELIVERY': () => SuggestedDeliveryTime,
  CHOOSE_DELIVERY: () => ChooseAnotherTime,
  REGISTRATION_COMPLETED_ACKNOWLEDGEMENT: () => RegistrationCompletedAcknowledgement,
  DELIVERY_TRACKING_ROUTE: () => OrderTracking,
  DELIVERY_TRACKING_ROUTE_ONBOARDING: () => NewLineTracking,
  ORDER_FAILURE: () => OrderFailure,
  ORDER_FAILURE_REVAMP: () => OrderFailureRevamp,
  CANCEL_ORDER: () => CancelOrder,
  'home/CANCEL_ORDER': () => CancelOrderInApp,
} satisfies Screens;
