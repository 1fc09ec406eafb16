import type { DELIVERY_TYPE } from '@/services/constants/products';
import { withTexts } from '@/services/gateway/gateway';
import type { LoosePoint, Point } from '@/services/maps/points';

export type Id = string | number;

/** Why a delivery is made. */
export type DeliveryKind = keyof typeof DELIVERY_TYPE;
/** How a new line's SIM reaches its owner. */
export type DeliveryMethod = 'HOME_DELIVERY' | 'STORE_PICKUP';

/** Two times of day in UTC. They go back to the service as they came. */
export type Slot = { start: string; end: string };
/** `date` is a plain "YYYY-MM-DD". */
export type SlotDay = { date: string; timeSlots?: Slot[] | null };
export type DeliverySlotList = { slots?: SlotDay[] | null };

export type AddressFields = Record<
  'street' | 'building' | 'apartment' | 'province' | 'city' | 'country' | 'company' | 'countryCode',
  string
> & { mobileNumber: string };

type Names = { firstName: string; lastName: string };
type Maybe<Fields> = { [Name in keyof Fields]?: Fields[Name] | null };

/** The instructions are the user's note, and behind it the journey tag. */
export type DeliveryAddress = Maybe<AddressFields & Names & { deliveryInstructions: string }> & LoosePoint;

export type DeliveryRequestBody = Names & {
  deliveryDetails: AddressFields & Names & Point & { deliveryInstructions: string };
  email: string;
  mobileNumber: string;
  registered: true;
  orderType: '' | 'KYC' | 'SIM_SWAP';
};

/** The service may know more than these. A pickup is "CONFIRMED" or "CANCELLED". */
type DeliveryStatus =
  | 'PENDING'
  | 'ACCEPTED'
  | 'ASSIGNED'
  | 'PICKUP_READY'
  | 'OUT_FOR_DELIVERY'
  | 'DELIVERED'
  | 'CONFIRMED'
  | 'CANCELLED'
  | (string & {});

/** The delivery of one order, wherever it comes from: trigger, details, session, checkout or profile. */
export type DeliveryTrigger = Maybe<{
  status: DeliveryStatus;
  numberOfRetries: number;
  /** Absent when no store serves the address. */
  storeId: Id;
  /** The booked slot is still valid. */
  deliveryAllowed: boolean;
  error: boolean;
  errorMsg: string;
  orderType: string;
  paymentMode: string;
  deliverOn: { date: string; slot: Slot };
  deliveryDetails: DeliveryAddress;
  /** Null until the courier's order exists. It names the channel of his position. */
  vendorAddressId: Id;
  merchantOrderId: Id;
  /** The activation of the line has begun. */
  irmTriggerReceived: boolean;
  /** Otherwise "CANCELLED" means that the delivery failed. */
  userCancelled: boolean;
  driverDetails: Maybe<Names & { mobile: string }>;
  /** Both "YYYY-MM-DDTHH:mm:ss" in UTC. */
  estimatedArrival: string;
  receivedAt: string;
}>;

/** What has nothing but digits may come as a number, wherever the delivery comes from. */
export const readDelivery = <Delivery extends DeliveryTrigger>(delivery: Delivery): Delivery => {
  const { deliveryDetails: address } = delivery;
  return {
    ...withTexts(delivery, 'merchantOrderId'),
    ...(address && { deliveryDetails: withTexts(address, 'street', 'building', 'apartment') }),
  };
};

const UNDER_WAY = ['PENDING', 'ACCEPTED', 'ASSIGNED', 'PICKUP_READY', 'OUT_FOR_DELIVERY'];

export const isDeliveryUnderWay = (delivery?: DeliveryTrigger | null) =>
  UNDER_WAY.includes(delivery?.status ?? '');

export type PickupStore = {
  id: Id;
  name: string;
  address: string;
  /** Opening hours by day. */
  timings?: Record<string, string>;
  storePhoneNumber?: string;
};

export type StorePickupOrder = Maybe<{
  requestId: string;
  status: DeliveryStatus;
  userCancelled: boolean;
  paymentMode: string;
  storeDetails: LoosePoint & Partial<PickupStore>;
}>;

export type DeliveryTriggerV2 = Maybe<{
  deliveryDetailsDTO: DeliveryTrigger;
  storePickupDetailsDTO: StorePickupOrder;
  irmTriggerReceived: boolean;
}>;

export type CancelOrderRequest = {
  email: string;
  userId: string;
  orderType: 'CANCEL_ORDER';
  orderSubType: 'STORE_PICKUP' | 'NEW_TO_CLIENT' | 'HAVE_A_SIM' | 'SIM_SWAP';
  note: string;
};

/** "timeout", one of the result codes, or the client's own failure with the answer. */
export type DeliveryFailure = { message?: string; response?: { status: number; data?: any } };

/** What the screens hand on, from the city over the address and the slot to whatever follows. */
export type DeliveryChain = {
  /** A subscriber's delivery, as against that of a new line. */
  isInAppp?: boolean;
  deliveryType?: DeliveryKind;
  /** A booked delivery is moved. */
  isReschedule?: boolean;
  /** A cancelled or failed one is ordered again. */
  isCancelled?: boolean;
  refreshDeliveryDetailData?: unknown;
};

/** The part of a screen's parameters that the next one gets, too. */
export const chainOf = (params: DeliveryChain): DeliveryChain => {
  const { isInAppp, deliveryType, isReschedule, isCancelled, refreshDeliveryDetailData } = params;
  return { isInAppp, deliveryType, isReschedule, isCancelled, refreshDeliveryDetailData };
};
