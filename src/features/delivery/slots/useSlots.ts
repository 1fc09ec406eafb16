import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import type { TextKey } from '@/i18n/texts/types';
import { useSlice } from '@/services/state/appState';
import { VOID } from '@/services/state/outcome';
import { useOnChange } from '@/ui/hooks/timing';
import { useLoad } from '@/ui/hooks/useRequest';
import type { Id, Slot, SlotDay } from '../state/records';
import { readDeliverySlots } from '../state/timeSlots';
import type { ChosenSlot } from './useReservation';

/** A store's slots, read each time the screen is in front. */
export function useSlots(storeId?: Id | null) {
  const { timeSlotes, error, isFetching } = useSlice('deliveryTimeReducer');
  const isFocused = useIsFocused();
  const load = useLoad(async () => (storeId == null ? VOID : readDeliverySlots({ storeId })), {
    onError: () => {},
  });
  useOnChange(isFocused, () => isFocused && load.reload());

  const isLoading = isFetching || (storeId != null && load.isBusy);
  // After a failure the slice still holds the list before, which may be another store's.
  const listed = error ? [] : (timeSlotes?.slots ?? []);
  const days = listed.some(day => day.timeSlots?.length) ? listed : [];
  const reason: TextKey =
    timeSlotes && !error ? 'delivery_slot_not_available' : 'address_details_something_wrong';
  return { days, isLoading, trouble: !days.length && !isLoading && isFocused ? reason : undefined };
}

/** The day that is looked at, at first the earliest, and the window chosen in it. */
export function useSlotChoice(days: SlotDay[]) {
  const [picked, setPicked] = useState<{ date: string; slot?: Slot }>();
  const date = picked?.date ?? days[0]?.date ?? '';
  const windows = days.find(day => day.date === date)?.timeSlots ?? [];
  // A list that was read again may no longer hold it.
  const slot = windows.find(({ start, end }) => start === picked?.slot?.start && end === picked.slot.end);
  const chosen: ChosenSlot | undefined = slot && { date, slot };
  return {
    date,
    windows,
    chosen,
    pickDate: (other: string) => other !== date && setPicked({ date: other }),
    pickSlot: (other?: Slot) => setPicked({ date, slot: other }),
  };
}
