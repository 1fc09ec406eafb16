import { isDeliveryUnderWay } from '@/features/delivery/state/records';
import {
  isSimSwapDeliverySchedulingInProgress,
  swapOrderNumber,
} from '@/features/lineServices/state/simSwap';
import type { KycRecord } from '@/features/portIn/state/kyc';
import { DELIVERY_TYPE, SIM_SWAP_ORDER_TYPE } from '@/services/constants/products';
import { PROVISION_ERRORS } from '@/services/constants/resultCodes';
import * as routes from '@/services/routes';
import type { UserProfile } from '../state/profile';

const to = (screen: routes.RouteName, params: object) => ({ screen, params: { isInAppp: true, ...params } });

/** The screen of the home tab that shows a SIM swap under way. Nothing when a new one may begin. */
export const simSwapTarget = (profile: UserProfile, kyc: KycRecord) => {
  const { activationStatus, deliveryDetailsDTO: delivery } = profile;
  const orderNumber = swapOrderNumber(profile);
  const orderType = SIM_SWAP_ORDER_TYPE;

  if (isSimSwapDeliverySchedulingInProgress(delivery, { profile })) {
    return to(routes.PENDING_SIM_SWAP_DELIVERY_ACCEPTANCE_SCREEN, {
      orderNumber,
      orderType: DELIVERY_TYPE.DELIVERY_SIM_SWAP,
    });
  }
  // A record that could not be read names no request: the line's status tells then.
  if (kyc.requestType && kyc.requestType !== SIM_SWAP_ORDER_TYPE) return undefined;
  if (activationStatus === 'KYC_FAILED_SIM_SWAP') {
    return to(routes.ACTIVATION_ERROR_SCREEN, { errorMsg: PROVISION_ERRORS.SIM_SWAP_ERROR });
  }
  if (activationStatus !== 'SIM_SWAP') return undefined;
  if (isDeliveryUnderWay(delivery)) {
    return to(routes.DELIVERY_TRACKING_ROUTE, { orderType, orderNumber });
  }
  return delivery?.status === 'DELIVERED' ? to(routes.POLLING_SCREEN, { orderType }) : undefined;
};
