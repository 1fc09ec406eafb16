import { deliveryDetailResponse } from '@/features/delivery/state/delivery';
import { setJourneyType } from '@/features/newLine/state/journey';
import { saveGlobalSessionEnableState, type UserSession } from '@/features/newLine/state/userSession';
import { setSelectedCityData } from '@/features/numberChoice/state/city';
import { dispatchAction } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { getScreenNameFromMilestone } from './milestones';
import { getNavigationState } from './restoreNavigation';

const stagesAfterPayment = [
  'CONFIRM_PAYMENT',
  'PAYMENT_ACKNOWLEDGE',
  'ORDER_TRACKING',
  'ACTIVATION_IN_PROGRESS',
];

/** In whole or in part. Such an order keeps its number: its owner goes on, and begins nothing anew. */
export const hasPaid = ({ currentStage = '', userDetails, orderDetailsDTO }: UserSession) =>
  stagesAfterPayment.includes(currentStage) ||
  ['INACTIVE', 'ACTIVATED'].includes(userDetails?.activationStatus ?? '') ||
  orderDetailsDTO?.voucherUsed === true ||
  Number(orderDetailsDTO?.paidAmount ?? 0) > 0;

/** Puts an interrupted journey back onto the device and into the store, and gives its stack, if there is one. */
export const putBackJourney = async (session: UserSession) => {
  const { currentStage, journeyType, userDetails, cityDTO, deliveryDetailsDTO } = session;
  if (!currentStage || !journeyType) return undefined;

  const resumeAt = await getScreenNameFromMilestone(session);
  const isAccountCreated = userDetails?.userRegistrationStage === 'OTP_VERIFIED';
  if (isAccountCreated) AppStorage.setAccountCreationFlag();
  const restored = await getNavigationState(journeyType, resumeAt, isAccountCreated, session);

  dispatchAction(saveGlobalSessionEnableState());
  dispatchAction(setJourneyType(journeyType));
  if (cityDTO !== null) dispatchAction(setSelectedCityData(cityDTO ?? {}));
  if (deliveryDetailsDTO !== null) dispatchAction(deliveryDetailResponse(deliveryDetailsDTO ?? {}));
  return restored;
};
