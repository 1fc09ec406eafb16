import { createAction } from '@reduxjs/toolkit';
import type { UserProfile } from '@/features/profile/profile';
import { SIM_SWAP_PHASE } from '@/services/constants/products';
import { slice } from '@/services/state/slice';

type Phase = {
  phase: (typeof SIM_SWAP_PHASE)[keyof typeof SIM_SWAP_PHASE];
  phaseName?: string | null;
  savedOrderId?: string | null;
};

export const actionSetSimSwapPhase = createAction<Phase>('ACTION_SET_SIM_SWAP_PHASE');
export const actionClearSimSwapPhase = createAction('ACTION_CLEAR_SIM_SWAP_PHASE');

const initial: Phase = { phase: SIM_SWAP_PHASE.ELIGIBLE_FOR_SIM_SWAP, phaseName: null, savedOrderId: null };

/** The step that the change of the SIM card has reached. */
export const simSwapPhaseReducer = slice(initial, on => {
  on(actionSetSimSwapPhase, ({ phase, phaseName, savedOrderId }) => ({ phase, phaseName, savedOrderId }));
  on(actionClearSimSwapPhase, initial);
});

export const actionEnableSimSwapLable = createAction<boolean>('ACTION_ENABLE_SIM_SWAP_LABEL');
export const actionClearSimSwapLable = createAction('ACTION_CLEAR_SIM_SWAP_LABEL_REDUCER');

/** A step has changed what the server holds: the home screen reads it again. */
export const simSwapEnableLableReducer = slice({ enableSimSwapLable: false }, on => {
  on(actionEnableSimSwapLable, enableSimSwapLable => ({ enableSimSwapLable }));
  on(actionClearSimSwapLable, { enableSimSwapLable: false });
});

/** Whether the courier has yet to accept the delivery of the new SIM card. Values are compared as they came. */
export const isSimSwapDeliverySchedulingInProgress = (
  delivery: UserProfile['deliveryDetailsDTO'],
  { profile }: { profile: UserProfile | null },
) => {
  const { vendorAddressId, merchantOrderId } = delivery ?? {};
  const orderNumber = profile?.order?.orderNumber;
  // Without an order only an id that is expressly missing counts.
  if (!orderNumber) return vendorAddressId === null || merchantOrderId === null;
  return vendorAddressId == null || merchantOrderId == null || merchantOrderId !== orderNumber;
};
