import AsyncStorage from '@react-native-async-storage/async-storage';
import { holdsStoreSim, JOURNEY_TYPE, type JourneyType, needsSim } from '@/features/newLine/state/journey';
import { storeSignUpRecord } from '@/features/newLine/state/signUpRecord';
import { simOptionOf } from '@/features/newLine/state/simItems';
import {
  isAfterPayment,
  isBegunWithVouchers,
  isLineThere,
  type UserSession,
} from '@/features/newLine/state/userSession';
import { closeEarlierPayments } from '@/features/payments/state/unconfirmed';
import { EXTERNAL_ID } from '@/services/constants/app';
import {
  ACCOUNT_CREATION,
  ACCOUNT_CREATION_MAIN,
  ACTIVATION_COMPLETED,
  CHECKOUT_SUMMARY,
  DELIVERY_SELECT,
  MSISDN_PLAN_SELECTION,
  ORDER_FAILURE_REVAMP,
  PAYMENT_OPTIONS,
  POLLING_SCREEN,
  QELO_SIM_WELCOME_SCREEN,
  REGISTRATION_COMPLETED_ACKNOWLEDGEMENT,
  type RouteName,
} from '@/services/routes';
import { AppStorage } from '@/services/storage/AppStorage';

const stages: Partial<Record<RouteName, string>> = {
  MSISDIN_SELECTION_MAIN: 'SELECT_MSISDN',
  MSISDN_PLAN_SELECTION: 'SELECT_MSISDN',
  PLAN_SELECTION: 'SELECT_PLAN',
  MANAGE_ADDON: 'ADDON_SELECTION',
  ACCOUNT_CREATION: 'REGISTRATION',
  ACCOUNT_CREATION_MAIN: 'REGISTRATION',
  DELIVERY_SELECT: 'SELECT_DELIVERY_TYPE',
  CHECKOUT_SUMMARY: 'CHECKOUT',
  DELIVERY_TRACKING_ROUTE: 'ORDER_TRACKING',
  REGISTRATION_COMPLETED_ACKNOWLEDGEMENT: 'PAYMENT_ACKNOWLEDGE',
  POLLING_SCREEN: 'ACTIVATION_IN_PROGRESS',
};

/** The stage to save on the server when this screen is reached. */
export const getScreenMilestoneName = (screen: string): string | undefined =>
  Object.hasOwn(stages, screen) ? stages[screen as RouteName] : undefined;

/** The resumed screens find on the device what they would have stored themselves. */
const saveDataInLocalStorage = async (
  details: NonNullable<UserSession['userDetails']>,
  userId: string | undefined,
  journeyType: JourneyType | undefined,
) => {
  await storeSignUpRecord({
    name1: details.firstName,
    name2: details.name2,
    name3: details.name3,
    name4: details.lastName,
    email: details.emailId,
    dateOfBirth: details.dob,
    msisdn: details.phoneNo,
    journeyType,
    userId,
  });
  await AppStorage.setSessionMsisdn(details.phoneNo ?? '');
  await AsyncStorage.setItem(EXTERNAL_ID, details.externalID ?? '');
  if (userId) await AppStorage.setUserId(userId);
};

type DeliveryState = { isActive: boolean; isCancelled: boolean; isCancelledByUser: boolean };

const deliveryState = ({ deliveryDetailsDTO, storePickupDetailsDTO }: UserSession): DeliveryState => {
  const delivery = deliveryDetailsDTO ?? storePickupDetailsDTO ?? {};
  const isCancelled = delivery.status === 'CANCELLED';
  return {
    isActive: Boolean(delivery.status) && !isCancelled,
    isCancelled,
    isCancelledByUser: isCancelled && Boolean(delivery.userCancelled),
  };
};

const screenOfStage = (session: UserSession): RouteName | '' => {
  const { journeyType } = session;
  const user = session.userDetails ?? {};
  const { isActive, isCancelled, isCancelledByUser } = deliveryState(session);
  const isStorePickup = user.deliveryType === 'STORE_PICKUP';
  const deliveryOrStatus = isActive ? REGISTRATION_COMPLETED_ACKNOWLEDGEMENT : DELIVERY_SELECT;

  switch (session.currentStage) {
    case 'REGISTRATION':
      if (user.userRegistrationStage === 'OTP_VERIFIED') return deliveryOrStatus;
      return journeyType === JOURNEY_TYPE.JOIN_QELO ? ACCOUNT_CREATION_MAIN : ACCOUNT_CREATION;
    case 'SUGGESTED_TIME':
      return deliveryOrStatus;
    case 'SELECT_DELIVERY_TYPE':
    case 'STORE_PICKUP':
    case 'CONFIRM_DELIVERY':
      return DELIVERY_SELECT;
    case 'SELECT_PLAN':
    case 'ADDON_SELECTION':
    case 'SELECT_MSISDN':
      return MSISDN_PLAN_SELECTION;
    case 'PAYMENT_ACKNOWLEDGE':
      if (isCancelled && !isCancelledByUser && !isStorePickup) return ORDER_FAILURE_REVAMP;
      return isCancelled && needsSim(journeyType) ? DELIVERY_SELECT : REGISTRATION_COMPLETED_ACKNOWLEDGEMENT;
    case 'ORDER_TRACKING':
      if (isCancelled && !isCancelledByUser) return ORDER_FAILURE_REVAMP;
      return isCancelled && needsSim(journeyType) ? DELIVERY_SELECT : REGISTRATION_COMPLETED_ACKNOWLEDGEMENT;
    case 'CHECKOUT':
      return holdsStoreSim(journeyType) && isBegunWithVouchers(session.orderDetailsDTO)
        ? PAYMENT_OPTIONS
        : CHECKOUT_SUMMARY;
    case 'CONFIRM_PAYMENT':
      // The customer has paid: what follows is the delivery, or the activation of the SIM already held. The stage stays
      // after a restart, also when he then cancels his order.
      return holdsStoreSim(journeyType)
        ? POLLING_SCREEN
        : screenOfStage({ ...session, currentStage: 'PAYMENT_ACKNOWLEDGE' });
    case 'ACTIVATION_IN_PROGRESS':
      return POLLING_SCREEN;
    default:
      return '';
  }
};

const earlyStages = ['SELECT_MSISDN', 'SELECT_PLAN', 'REGISTRATION'];

/** The screen at which a saved journey goes on; it also puts the user's data back on the device. */
export const getScreenNameFromMilestone = async (session: UserSession): Promise<RouteName | ''> => {
  const { userDetails, cartDetails, journeyType, currentStage = '' } = session;
  const user = userDetails ?? {};

  if (userDetails !== null) await saveDataInLocalStorage(user, user.user, journeyType);
  // The screen that follows tells him that his order is paid.
  if (isAfterPayment(currentStage)) await closeEarlierPayments();
  if (cartDetails !== null) {
    const number = cartDetails?.items?.find(item => item.productType === 'MSISDN');
    await AppStorage.setSessionMsidnData(number ?? '');
    // A SIM from a store may have been checked on another phone.
    const kind = simOptionOf(cartDetails);
    if (kind && holdsStoreSim(journeyType)) await AppStorage.setVendorRef(kind);
  }

  if (!user.phoneNo) return MSISDN_PLAN_SELECTION;
  if (user.activationStatus === 'INACTIVE') return POLLING_SCREEN;
  if (isLineThere(user.activationStatus)) return ACTIVATION_COMPLETED;
  if (holdsStoreSim(journeyType) && earlyStages.includes(currentStage)) {
    return user.userRegistrationStage === 'OTP_VERIFIED' ? CHECKOUT_SUMMARY : QELO_SIM_WELCOME_SCREEN;
  }
  return screenOfStage(session);
};
