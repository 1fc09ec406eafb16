import { useRef } from 'react';
import { useAppNavigation } from '@/services/navigation';
import { useRequest } from '@/ui/hooks/useRequest';
import type { RefusalHandle } from '../shared/RefusalSheet';
import { useConfirmGate } from '../shared/useConfirmGate';
import type { Slot } from '../state/records';
import { reserveTimeSlot } from '../state/timeSlots';
import { type Booking, leadOn, recordBooking } from './afterBooking';

export type ChosenSlot = { date: string; slot: Slot };

const book = async (booking: Booking) => {
  const { isInAppp, deliveryType, isCancelled, isReschedule, date, slot } = booking;
  const outcome = await reserveTimeSlot({ isInAppp, deliveryType, isCancelled, isReschedule, date, slot });
  if (outcome.is === 'answer') await recordBooking(booking);
  return outcome;
};

/** Books the chosen window and leads on. The screen gives `refusalSheet` to its `RefusalSheet`. */
export function useReservation(
  order: Omit<Booking, keyof ChosenSlot>,
  chosen: ChosenSlot | undefined,
  onNothingChosen?: () => void,
) {
  const navigation = useAppNavigation();
  const refusalSheet = useRef<RefusalHandle>(null);
  const { send, isBusy } = useRequest(book, {
    onAnswer: (_, booking) => leadOn(navigation, booking),
    onError: failure => refusalSheet.current?.open(failure),
  });
  const confirm = useConfirmGate(() => (chosen ? send({ ...order, ...chosen }) : onNothingChosen?.()));
  return { confirm, isBusy, refusalSheet };
}
