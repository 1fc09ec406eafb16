import { createAction } from '@reduxjs/toolkit';
import { DELIVERY_TYPE } from '@/services/constants/products';
import { SUCCESS_RESPONSE, USER_NOT_FOUND } from '@/services/constants/resultCodes';
import {
  DELIVERY_TIME,
  REORDER_DELIVERY,
  RESCHEDULE_RESERVE_TIME_SLOT,
  RESERVE_TIME_SLOT,
  UPDATE_KYC,
} from '@/services/endpoints';
import { errorBody } from '@/services/gateway/failure';
import { at, gateway, rows } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withFailure } from '@/services/state/tasks';
import { getJourneyAndReqId } from './delivery';
import { getRecipient, getRecipientId } from './identity';
import { KYC_JOURNEY } from './journeyTag';
import type {
  DeliveryChain,
  DeliveryFailure,
  DeliveryKind,
  DeliverySlotList,
  Id,
  Slot,
  SlotDay,
} from './records';

export const deliveryTimeData = createAction<{ storeId: Id }>('ACTION_DELIVERY_TIME_REQUEST');
const deliveryTimeResponse = createAction<DeliverySlotList>('ACTION_DELIVERY_TIME_RESPONSE');
const deliveryTimeError = createAction<DeliveryFailure>('ACTION_DELIVERY_TIME_ERROR');
export const clearDeliveryTimeData = createAction('ACTION_DELIVERY_TIME_CLEAR_DATA');

type Slots = { isFetching: boolean; timeSlotes: DeliverySlotList | null; error: DeliveryFailure | null };
const noSlots: Slots = { isFetching: false, timeSlotes: null, error: null };

/** The bookable slots of one store. */
export const deliveryTimeReducer = slice(noSlots, on => {
  on(deliveryTimeData, { isFetching: true, error: null });
  on(deliveryTimeResponse, timeSlotes => ({ isFetching: false, timeSlotes }));
  on(deliveryTimeError, error => ({ isFetching: false, error }));
  on(clearDeliveryTimeData, noSlots);
});

// A store without slots answers with an empty list in place of the record.
const deliveryTime = async ({ storeId }: { storeId: Id }): Promise<DeliverySlotList> => {
  const { data } = await gateway.get(at('delivery', DELIVERY_TIME, storeId));
  const days = rows<SlotDay>((data as DeliverySlotList | null)?.slots, 'date');
  return { slots: days.map(day => ({ ...day, timeSlots: rows<Slot>(day.timeSlots, 'start', 'end') })) };
};

export const deliveryTimeWatcherSaga = watcher(
  latest(deliveryTimeData, send(deliveryTime, deliveryTimeResponse, withFailure(deliveryTimeError))),
);

export const readDeliverySlots = asking(deliveryTimeData, deliveryTimeResponse, deliveryTimeError);

export type Reservation = DeliveryChain & { date: string; slot: Slot };

export const reserveTimeSlotData = createAction<Reservation>('ACTION_RESERVE_TIME_SLOT_REQUEST');
const reserveResponse = createAction<string>('ACTION_RESERVE_TIME_SLOT_RESPONSE');
const reserveError = createAction<DeliveryFailure>('ACTION_RESERVE_TIME_SLOT_ERROR');
export const reserveTimeSlotClearData = createAction('ACTION_RESERVE_TIME_SLOT_CLEAR_DATA');

type Reserving = {
  isFetching: boolean;
  reserveResponse: string | null;
  error: DeliveryFailure | null;
  deliveryType?: DeliveryKind;
};
const idle: Reserving = { isFetching: false, reserveResponse: null, error: null };

export const reserveTimeSlotReducer = slice(idle, on => {
  on(reserveTimeSlotData, ({ deliveryType }) => ({ isFetching: true, error: null, deliveryType }));
  on(reserveResponse, response => ({ isFetching: false, reserveResponse: response }));
  on(reserveError, error => ({ isFetching: false, error }));
  on(reserveTimeSlotClearData, idle);
});

/** The calls run in turn and stop at the first failure: what was booked by then stays booked. */
const book = async ({ isInAppp, deliveryType, isCancelled, isReschedule, date, slot }: Reservation) => {
  const { email } = await getRecipient(isInAppp);
  const reservation = { email, deliverOn: { date, slot: { start: slot.start, end: slot.end } } };
  if (isReschedule)
    return void (await gateway.put(at('delivery', RESCHEDULE_RESERVE_TIME_SLOT), reservation));

  await gateway.post(at('delivery', RESERVE_TIME_SLOT), reservation);
  const isKyc = deliveryType === DELIVERY_TYPE.DELIVERY_KYC;
  if (isCancelled || isKyc) {
    const { journey, requestId } = getJourneyAndReqId();
    const journeyType = isKyc ? KYC_JOURNEY : journey;
    await gateway.put(at('delivery', REORDER_DELIVERY), { email, journeyType, requestId });
  }
  if (isKyc) {
    const userId = isInAppp ? await getRecipientId(true) : '';
    await gateway.put(at('kyc', UPDATE_KYC), { userId, kyc2Status: 'INPROGRESS' });
  }
};

const resrveTime = (options: Reservation) =>
  book(options).then(
    () => SUCCESS_RESPONSE,
    failure => {
      throw errorBody(failure)?.error === USER_NOT_FOUND ? new Error(USER_NOT_FOUND) : failure;
    },
  );

export const reserveTimeSlotWatcherSaga = watcher(
  latest(reserveTimeSlotData, send(resrveTime, reserveResponse, withFailure(reserveError))),
);

export const reserveTimeSlot = asking(reserveTimeSlotData, reserveResponse, reserveError);
