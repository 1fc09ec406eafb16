import type { StoredOrder } from '@/features/checkout/state/orderRecords';
import { strings } from '@/i18n/locale';
import { DELIVERY_TYPES, PRODUCT_TYPES } from '@/services/constants/products';
import { type LoosePoint, type Point, toPoint } from '@/services/maps/points';
import type { DeliveryTriggerV2 } from '../state/records';
import { advance, type Ending, judge, type Progress, USUAL_PAUSE } from '../tracking/progress';

/** What the answers so far have told of a new line's order. */
export type OrderView = {
  isPickup?: boolean;
  isStoreConfirmed?: boolean;
  hasCourier?: boolean;
  requestId?: string;
  /** The store or the door. */
  point?: Point;
  delivery?: Progress;
};

const placeOf = (place?: LoosePoint | null) => {
  const point = toPoint(place);
  return point?.latitude && point.longitude ? point : undefined;
};

/** Takes an answer in, and says what follows: an ending, or the pause that tracking would make. */
export const takeIn = (known: OrderView, answer: DeliveryTriggerV2): [OrderView, Ending | number] => {
  const { storePickupDetailsDTO: pickup, deliveryDetailsDTO: record, irmTriggerReceived } = answer;
  const view = { ...known };
  if (pickup) {
    view.isPickup = true;
    view.isStoreConfirmed ||= pickup.status === 'CONFIRMED';
    view.requestId = String(pickup.requestId ?? '') || view.requestId;
    view.point = placeOf(pickup.storeDetails) ?? view.point;
    if (irmTriggerReceived) return [view, 'activation'];
    // The answer to the user's own cancellation may have been lost.
    if (known.isStoreConfirmed && pickup.status === 'CANCELLED') return [view, 'cancelled'];
  }
  if (!record) return [view, USUAL_PAUSE];

  view.point = placeOf(record.deliveryDetails) ?? view.point;
  const isActivating = irmTriggerReceived || record.irmTriggerReceived;
  const { isShown, next } = judge({ ...record, irmTriggerReceived: isActivating }, 'newLine');
  // The delivery that is ordered in its place begins anew.
  if (next === 'failed') return [{ requestId: view.requestId }, next];
  if (isShown) {
    view.delivery = advance(view.delivery, record, 'newLine');
    view.requestId = view.delivery.orderId || view.requestId;
    view.hasCourier ||= Boolean(record.vendorAddressId);
  }
  return [view, next];
};

const simText = (sim: string | null | undefined, orderSubType?: string) => {
  if (sim === PRODUCT_TYPES.SIM) return strings('checkout_summary_sim_physical_sim_text');
  if (sim !== PRODUCT_TYPES.ESIM) return '';
  if (orderSubType === DELIVERY_TYPES.STORE_PICKUP) return `${sim} 10,000 IQD to be paid at Kivo main centre`;
  return orderSubType === DELIVERY_TYPES.NEW_TO_CLIENT ? sim : '';
};

export const describeOrder = ({ orderItems, orderSubType }: StoredOrder) => {
  const described = (kind: string) => orderItems?.find(item => item.productDescription === kind);
  return {
    number: orderItems?.find(item => item.productName === PRODUCT_TYPES.MSISDN)?.productValue ?? '',
    plan: described(PRODUCT_TYPES.PLAN)?.productName ?? '',
    sim: simText(described(PRODUCT_TYPES.SIM)?.productValue, orderSubType),
  };
};
