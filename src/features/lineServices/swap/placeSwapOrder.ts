import { type OrderCallFailure, saveSimSwapOrder } from '@/features/checkout/state/productOrder';
import { getKYCDetailRequest } from '@/features/portIn/state/kyc';
import { getProfileData } from '@/features/profile/state/profileApi';
import { SIM_SWAP_ORDER_TYPE } from '@/services/constants/products';
import { whenOnline } from '@/services/device/network';
import { isRefusal, mayStillRun } from '@/services/gateway/failure';
import { dispatchAction, getState } from '@/services/state/handle';
import { answered, failed, type Outcome, VOID } from '@/services/state/outcome';
import { rememberUser } from '@/services/state/signOut';
import { report } from '../report';
import { actionEnableSimSwapLable } from '../state/simSwap';
import { createOrderPayloadSimSwap, type SwapOrder } from './swapOrder';

/** The order's number, if the server has told it. A failure has a reason only when nobody knows of the order. */
type Placing = Promise<Outcome<string | undefined, 'unconfirmed'>>;

const trackSimTypeSelectionOnSimSwap = ({ kind, price }: SwapOrder) =>
  report('SIM type selection', {
    simType: kind === 'SIM' ? 'sim' : 'eSim',
    priceAmount: price,
    orderType: SIM_SWAP_ORDER_TYPE,
    orderSubType: SIM_SWAP_ORDER_TYPE,
  });

/** An order without an answer may have been saved and paid. The profile then names a swap under a new number. */
const lookForOrder = async (failure: OrderCallFailure, numberBefore?: string): Placing => {
  await whenOnline();
  const read = await getProfileData();
  if (read.is !== 'answer') return read.is === 'void' ? read : failed('unconfirmed');
  const { activationStatus, order } = read.answer;
  const isPlaced =
    activationStatus === 'SIM_SWAP' && order?.orderNumber && order.orderNumber !== numberBefore;
  if (isPlaced) return answered(String(order.orderNumber));
  return mayStillRun(failure) ? failed('unconfirmed') : failed();
};

export const placeSwapOrder = async (order: SwapOrder): Placing => {
  const isSameUser = rememberUser();
  const { emailId = '', user: userId, order: earlier } = getState().profileReducer.profile ?? {};
  await trackSimTypeSelectionOnSimSwap(order);
  if (!isSameUser()) return VOID;

  const saved = await saveSimSwapOrder(createOrderPayloadSimSwap(order, emailId));
  if (saved.is === 'void') return saved;
  // Whatever became of it: by the old records the menu would begin a second swap.
  if (userId) dispatchAction(getKYCDetailRequest({ userId }));
  dispatchAction(actionEnableSimSwapLable(true));

  if (saved.is === 'answer') return answered(saved.answer.orderNumber?.toString());
  // Without an error it was never sent.
  return !saved.error || isRefusal(saved.error) ? failed() : lookForOrder(saved.error, earlier?.orderNumber);
};
