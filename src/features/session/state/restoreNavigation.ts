import AsyncStorage from '@react-native-async-storage/async-storage';
import type { DeliveryMethod } from '@/features/delivery/state/records';
import type { JourneyType } from '@/features/newLine/state/journey';
import type { UserSession } from '@/features/newLine/state/userSession';
import { PAYMENT_OPTIONS as PAYMENT_MODES } from '@/services/constants/products';
import {
  ACCOUNT_CREATION,
  ACCOUNT_CREATION_MAIN,
  ACTIVATION_COMPLETED,
  ACTIVATION_ERROR_SCREEN,
  CHECKOUT_SUMMARY,
  DELIVERY_SELECT,
  INPUT_KIVO_NUMBER,
  MSISDN_PLAN_SELECTION,
  ONBORDING_HOME_ROUTE_REVAMP,
  ORDER_FAILURE_REVAMP,
  PAYMENT_OPTIONS,
  POLLING_SCREEN,
  QELO_SIM_WELCOME_SCREEN,
  REGISTRATION_COMPLETED_ACKNOWLEDGEMENT,
  type RouteName,
} from '@/services/routes';
import { AppStorage } from '@/services/storage/AppStorage';

/** The stack of the first screens, rebuilt as if the user had walked to the screen on top. */
export type RestoredNavigationState = {
  routes: { name: RouteName; params: Record<string, unknown> }[];
  index: number;
  type: 'stack';
};

const activation = [POLLING_SCREEN, ACTIVATION_COMPLETED, ACTIVATION_ERROR_SCREEN] as const;
const withDelivery = [
  DELIVERY_SELECT,
  CHECKOUT_SUMMARY,
  REGISTRATION_COMPLETED_ACKNOWLEDGEMENT,
  ...activation,
  ORDER_FAILURE_REVAMP,
] as const;
const withStoreSim = [CHECKOUT_SUMMARY, PAYMENT_OPTIONS, ...activation] as const;

const journeys: Record<JourneyType, readonly RouteName[]> = {
  JOIN_QELO: [ONBORDING_HOME_ROUTE_REVAMP, MSISDN_PLAN_SELECTION, ACCOUNT_CREATION_MAIN, ...withDelivery],
  KIVO_MNP: [ONBORDING_HOME_ROUTE_REVAMP, MSISDN_PLAN_SELECTION, ACCOUNT_CREATION, ...withDelivery],
  KIVO_MNP_QELO_SIM: [
    ONBORDING_HOME_ROUTE_REVAMP,
    QELO_SIM_WELCOME_SCREEN,
    INPUT_KIVO_NUMBER,
    MSISDN_PLAN_SELECTION,
    ACCOUNT_CREATION,
    ...withStoreSim,
  ],
  QELO_SIM: [
    ONBORDING_HOME_ROUTE_REVAMP,
    QELO_SIM_WELCOME_SCREEN,
    MSISDN_PLAN_SELECTION,
    ACCOUNT_CREATION_MAIN,
    ...withStoreSim,
  ],
};

const paymentParams = (session: UserSession) => {
  const cart = session.cartDetails ?? {};
  const order = session.orderDetailsDTO ?? {};
  const number = cart.items?.find(item => item.productType === 'MSISDN');
  return {
    amount: Number(order.finalPrice) - Number(order.paidAmount ?? 0),
    msisdnPrice: number?.finalPrice ?? 0,
    msisdnCategory: number?.productDetail?.categoryName ?? 'FREE',
    discount: cart.discount,
    voucherCode: cart.promoCode || null,
    couponCode: cart.couponCode || null,
    topUpArray: cart.items?.filter(item => item.productType === 'TOP_UP') ?? [],
    savedProductDTO: null,
    productOrderRequestPayload: null,
    orderDetailsDTO: order,
  };
};

/**
 * Otherwise the checkout orders anew: without a price, with nothing left to pay, or for another price than the cart's by
 * now. It also asks for the tax, which the order's price may lack.
 */
const isStillToPay = async ({ cartDetails, orderDetailsDTO }: UserSession) => {
  const price = Number(orderDetailsDTO?.finalPrice);
  return (
    price > Number(orderDetailsDTO?.paidAmount ?? 0) &&
    price === Number(cartDetails?.finalPayable ?? price) &&
    !(await AppStorage.isOrderOutdated())
  );
};

/**
 * How the SIM comes, once that is settled: by a store, or by an address and a time. An address alone is no delivery yet,
 * and one that was cancelled is none any more.
 */
const arrangedMethod = (session: UserSession): DeliveryMethod | undefined => {
  const { deliveryDetailsDTO: delivery, storePickupDetailsDTO: pickup } = session;
  if ((delivery ?? pickup)?.status === 'CANCELLED') return undefined;
  if (!delivery) return pickup?.storeDetails ? 'STORE_PICKUP' : undefined;
  const { street, building } = delivery.deliveryDetails ?? {};
  return street && building && delivery.deliverOn ? 'HOME_DELIVERY' : undefined;
};

/** The way of delivery that the order still has, when a change to the other one was cut short. */
const formerMethod = (session: UserSession) => {
  const chosen = session.userDetails?.deliveryType;
  const arranged = arrangedMethod(session);
  return chosen && arranged !== chosen ? arranged : undefined;
};

const getParamsForScreen = (screen: RouteName, journeyType: string, session: UserSession) => {
  const delivery = session.deliveryDetailsDTO ?? {};
  switch (screen) {
    case PAYMENT_OPTIONS:
      return paymentParams(session);
    case REGISTRATION_COMPLETED_ACKNOWLEDGEMENT:
      return {
        deliveryType: session.userDetails?.deliveryType,
        paymentMode: delivery.paymentMode === 'CASH' ? PAYMENT_MODES.cod : PAYMENT_MODES.card,
      };
    case MSISDN_PLAN_SELECTION:
      return { isJoinQelo: journeyType === 'JOIN_QELO' };
    case DELIVERY_SELECT:
      return { prevDeliveryType: formerMethod(session) };
    case ORDER_FAILURE_REVAMP:
      return { numberOfRetries: delivery.numberOfRetries ?? 1 };
    default:
      return {};
  }
};

/** The payment screens read the order's id from the device. */
const saveOrderId = (session: UserSession) => {
  const orderId = session.orderDetailsDTO?.orderId;
  return orderId ? AsyncStorage.setItem('orderId', String(orderId)) : AsyncStorage.removeItem('orderId');
};

const saveDeliveryFlags = async (session: UserSession) => {
  if (arrangedMethod(session)) {
    await AppStorage.setDeliveryCreatedFlag();
    await AppStorage.setStoreId(session.deliveryDetailsDTO?.storeId);
  } else {
    await AppStorage.clearDeliveryCreatedFlag();
    await AppStorage.clearStoreId();
  }
};

/** The screens up to the one to go on at; all of them where the journey lacks that one. */
const getWalkedScreens = (route: readonly RouteName[], resumeAt: RouteName | '') => {
  const resume = route.indexOf(resumeAt as RouteName);
  return resume < 0 ? route : route.slice(0, resume + 1);
};

const accountScreens: RouteName[] = [ACCOUNT_CREATION, ACCOUNT_CREATION_MAIN];

/** The screens to stand on the stack, and those that the user would have walked past. */
const getStateTillRoute = (
  route: readonly RouteName[],
  resumeAt: RouteName | '',
  isAccountCreated: boolean,
) => {
  const resume = route.indexOf(resumeAt as RouteName);
  const checkout = route.indexOf(CHECKOUT_SUMMARY);
  // Whoever holds his SIM has no delivery that could have failed: the order status waits for his line.
  if (resume < 0 && resumeAt === REGISTRATION_COMPLETED_ACKNOWLEDGEMENT) return [resumeAt];
  // A screen that the journey lacks leads there, too. With a delivery the whole way ends there by itself.
  const isLost = resume < 0 && !route.includes(ORDER_FAILURE_REVAMP);
  if (resumeAt === ORDER_FAILURE_REVAMP || isLost) return [ORDER_FAILURE_REVAMP];
  if (resumeAt === ACTIVATION_COMPLETED || resumeAt === POLLING_SCREEN)
    return [ONBORDING_HOME_ROUTE_REVAMP, resumeAt];
  if (resume > checkout) return route.slice(checkout + 1, resume + 1);
  const walked = getWalkedScreens(route, resumeAt);
  return isAccountCreated ? walked.filter(screen => !accountScreens.includes(screen)) : walked;
};

export const getNavigationState = async (
  journeyType: string,
  reachedScreen: RouteName | '',
  isAccountCreated: boolean,
  session: UserSession,
): Promise<RestoredNavigationState> => {
  const route = Object.hasOwn(journeys, journeyType) ? journeys[journeyType as JourneyType] : [];
  const resumeAt =
    reachedScreen === PAYMENT_OPTIONS && !(await isStillToPay(session)) ? CHECKOUT_SUMMARY : reachedScreen;

  await saveDeliveryFlags(session);
  if (getWalkedScreens(route, resumeAt).includes(PAYMENT_OPTIONS)) await saveOrderId(session);

  const routes = getStateTillRoute(route, resumeAt, isAccountCreated).map(name => ({
    name,
    params: { isFromSession: true, ...getParamsForScreen(name, journeyType, session) },
  }));
  return { routes, index: routes.length - 1, type: 'stack' };
};

type Navigator = { reset: (state: any) => void };

/** Replaces the whole stack of a running navigator by the rebuilt one. */
export const restoreNavigationState = async (
  navigator: Navigator,
  journeyType: string,
  resumeAt: RouteName | '',
  isAccountCreated: boolean,
  session: UserSession,
) => navigator.reset(await getNavigationState(journeyType, resumeAt, isAccountCreated, session));
