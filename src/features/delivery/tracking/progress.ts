import { SIM_SWAP_ORDER_TYPE } from '@/services/constants/products';
import { dateLibrary, getOnlyTimeByLocale } from '@/services/format/dates';
import { type Point, toPoint } from '@/services/maps/points';
import type { TrackedOrder } from '../routeParams';
import { readJourneyTag } from '../state/journeyTag';
import type { DeliveryAddress, DeliveryTrigger, Id } from '../state/records';

export const USUAL_PAUSE = 15_000;
/** After a failure, and while there is nothing to show yet. */
export const SHORT_PAUSE = 10_000;
/** A newcomer sees the last step for a moment. */
export const BEFORE_ACTIVATION = 500;

type Variant = 'newLine' | 'kyc' | 'simSwap';

export const variantOf = ({ isInAppp, orderType }: TrackedOrder): Variant => {
  if (!isInAppp) return 'newLine';
  return orderType === SIM_SWAP_ORDER_TYPE ? 'simSwap' : 'kyc';
};

export type OrderTime = { receival: string; arrival: string };

/** What the answers so far have told of one delivery. */
export type Progress = {
  /** Order received, agent on the way, agent arrived. */
  activeIndex: 0 | 1 | 2;
  orderTime: OrderTime;
  /** Too late to move or cancel it. */
  isLocked: boolean;
  orderId: string;
  date: string;
  address: string;
  agent?: { name: string; mobile: string };
  ride?: { channelId?: Id | null; destination?: Point };
};

const NOTHING_YET: Progress = {
  activeIndex: 0,
  orderTime: { receival: '', arrival: '' },
  isLocked: false,
  orderId: '',
  date: '',
  address: '',
};

type Effect = { step?: 1 | 2; times?: (keyof OrderTime)[]; locks?: boolean };

const effects: Record<string, Effect | undefined> = {
  PENDING: { times: ['receival'] },
  ACCEPTED: { times: ['receival'], locks: true },
  ASSIGNED: { times: ['receival'] },
  PICKUP_READY: { times: ['receival'], locks: true },
  OUT_FOR_DELIVERY: { step: 1, times: ['receival', 'arrival'] },
  DELIVERED: { step: 2, times: ['receival', 'arrival'] },
};

const localTime = (time?: string | null) => {
  const moment = dateLibrary.utc(time);
  return time && moment.isValid() ? getOnlyTimeByLocale(moment.local().format('hh:mm a')) : '';
};

const getEstArrivalReceivalTime = ({ receivedAt, estimatedArrival }: DeliveryTrigger): OrderTime => ({
  receival: localTime(receivedAt),
  arrival: localTime(estimatedArrival),
});

const formAddress = (address?: DeliveryAddress | null) => {
  const { street, building, apartment, province, city, country } = address ?? {};
  // The form sends the building in the place of an apartment that was left empty.
  return [street, building, apartment === building ? '' : apartment, province, city, country]
    .map(part => String(part ?? '').trim())
    .filter(Boolean)
    .join(', ');
};

const findDriverIfExists = ({ driverDetails: driver }: DeliveryTrigger) =>
  driver && {
    name: [driver.firstName, driver.lastName].filter(Boolean).join(' '),
    mobile: String(driver.mobile ?? ''),
  };

export const advance = (known: Progress | undefined, record: DeliveryTrigger, variant: Variant): Progress => {
  const before = known ?? NOTHING_YET;
  const { status, deliverOn, deliveryDetails, vendorAddressId } = record;
  const { step, times, locks = false } = effects[status ?? ''] ?? {};
  const shown = step === 2 && variant === 'newLine' ? ['arrival'] : times;
  const { receival, arrival } = getEstArrivalReceivalTime(record);
  const ride = step === 1 ? { channelId: vendorAddressId, destination: toPoint(deliveryDetails) } : undefined;
  return {
    activeIndex: step && step > before.activeIndex ? step : before.activeIndex,
    orderTime: shown
      ? {
          receival: shown.includes('receival') ? receival : '',
          arrival: shown.includes('arrival') ? arrival : '',
        }
      : before.orderTime,
    isLocked: before.isLocked || locks,
    orderId: readJourneyTag(deliveryDetails?.deliveryInstructions).requestId || before.orderId,
    date: deliverOn?.date ? dateLibrary(deliverOn.date).format('dddd DD MMMM YYYY') : '',
    address: formAddress(deliveryDetails),
    agent: findDriverIfExists(record) ?? before.agent,
    ride: before.ride ?? ride,
  };
};

export const canBeChanged = (progress?: Progress) => !progress?.activeIndex && !progress?.isLocked;

/** The courier has no order yet. An id that is absent is not null. */
const getNullConditions = ({ merchantOrderId, vendorAddressId }: DeliveryTrigger, variant: Variant) =>
  vendorAddressId === null || (variant !== 'kyc' && merchantOrderId === null);

export type Ending = 'activation' | 'delivered' | 'cancelled' | 'failed';

/** Whether a record is to be shown, and what follows it: an ending, or the pause before the next request. */
export const judge = (
  record: DeliveryTrigger,
  variant: Variant,
  orderNumber?: Id | null,
): { isShown: boolean; next: Ending | number } => {
  const { merchantOrderId, irmTriggerReceived, status, userCancelled } = record;
  const isOfAnotherSwap =
    variant === 'simSwap' &&
    merchantOrderId &&
    orderNumber &&
    String(merchantOrderId) !== String(orderNumber);
  if (getNullConditions(record, variant) || isOfAnotherSwap) return { isShown: false, next: SHORT_PAUSE };
  if (irmTriggerReceived && variant !== 'kyc') return { isShown: false, next: 'activation' };
  if (status === 'DELIVERED') return { isShown: true, next: 'delivered' };
  if (status === 'CANCELLED') return { isShown: true, next: userCancelled ? 'cancelled' : 'failed' };
  return { isShown: true, next: status === null ? SHORT_PAUSE : USUAL_PAUSE };
};
