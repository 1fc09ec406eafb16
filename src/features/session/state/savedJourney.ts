import { deliveryDetailResponse } from '@/features/delivery/state/delivery';
import { setJourneyType } from '@/features/newLine/state/journey';
import {
  hasLine,
  isAfterPayment,
  saveGlobalSessionEnableState,
  type UserSession,
} from '@/features/newLine/state/userSession';
import { setSelectedCityData } from '@/features/numberChoice/state/city';
import { dispatchAction, getState } from '@/services/state/handle';
import { NAVIGATION_LOGGED_IN_STATE, updateNavigationState } from '@/services/state/shell';
import { AppStorage } from '@/services/storage/AppStorage';
import { getUserCredential } from '@/services/storage/credentials';
import { getScreenNameFromMilestone } from './milestones';
import { getNavigationState } from './restoreNavigation';

/** The name of the last sign-in. */
const getSignInName = async () => {
  if (await AppStorage.isSocialLogin()) return AppStorage.getSocialEmail();
  const credential = await getUserCredential();
  return credential && credential.username;
};

/** Whoever is signed in, by the name under which the services have his journey. */
export const findAccountHolder = async () => {
  if (!getState().authReducer.loginData) return undefined;
  return (await AppStorage.getUserId())?.trim() || getSignInName();
};

/**
 * Whether a saved journey has an account. Then it keeps its number, and its owner begins nothing anew: he may have
 * paid, whatever the services know of that.
 */
export const hasAccount = ({ currentStage = '', userDetails, orderDetailsDTO }: UserSession) =>
  hasLine({ userDetails }) ||
  userDetails?.userRegistrationStage === 'OTP_VERIFIED' ||
  userDetails?.activationStatus === 'INACTIVE' ||
  isAfterPayment(currentStage) ||
  orderDetailsDTO?.voucherUsed === true ||
  Number(orderDetailsDTO?.paidAmount ?? 0) > 0;

/** Puts an interrupted journey back onto the device and into the store, and gives its stack, if there is one. */
export const putBackJourney = async (
  session: UserSession,
  isAccountCreated = session.userDetails?.userRegistrationStage === 'OTP_VERIFIED',
) => {
  const { currentStage, journeyType, cityDTO, deliveryDetailsDTO } = session;
  // A newcomer has an id, and is told first that his line works.
  if (hasLine(session) && !(await AppStorage.getUserId())?.trim()) {
    dispatchAction(updateNavigationState(NAVIGATION_LOGGED_IN_STATE));
    return undefined;
  }
  if (!currentStage || !journeyType) return undefined;

  const resumeAt = await getScreenNameFromMilestone(session);
  if (isAccountCreated) AppStorage.setAccountCreationFlag();
  const restored = await getNavigationState(journeyType, resumeAt, isAccountCreated, session);

  dispatchAction(saveGlobalSessionEnableState());
  dispatchAction(setJourneyType(journeyType));
  if (cityDTO !== null) dispatchAction(setSelectedCityData(cityDTO ?? {}));
  if (deliveryDetailsDTO !== null) dispatchAction(deliveryDetailResponse(deliveryDetailsDTO ?? {}));
  return restored;
};
