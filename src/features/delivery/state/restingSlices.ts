import { slice } from '@/services/state/slice';
import type { Id } from './records';

// The state keeps a place for these three, but no action changes them and no screen reads them.

const resting = <State extends object>(initial: State) => slice(initial, () => {});

/** A new delivery after a cancelled one is ordered with its slot, in `timeSlots.ts`. */
export const reorderDeliveryReducer = resting({ response: null });

export const deliveryCheckReducer = resting({ shouldSelectNewSlot: false, storeId: null as Id | null });

export const backFromTrackingScreenReducer = resting({ isBackFromTrackingScreen: false });
