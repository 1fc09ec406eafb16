import { clearDeliveryDetails } from '@/features/delivery/state/delivery';
import type { DeliveryMethod, Id } from '@/features/delivery/state/records';
import type { JourneyType } from '@/features/newLine/state/journey';
import { readSignUpRecord } from '@/features/newLine/state/signUpRecord';
import { isLinePaid, readJourney } from '@/features/newLine/state/userSession';
import { codeFields, NO_REDIRECT, startPayment } from '@/features/payments/state/paymentStart';
import { lookAfterPayments } from '@/features/payments/state/unconfirmed';
import { getLocale } from '@/i18n/locale';
import { PAYMENT_SERVICE_TYPES } from '@/services/constants/products';
import { dateLibrary, getDisplayDateCheckoutScreen, timeConvertAmPm } from '@/services/format/dates';
import { dispatchAction } from '@/services/state/handle';
import { answered, failed, type Outcome } from '@/services/state/outcome';
import { AppStorage } from '@/services/storage/AppStorage';
import type { Cart } from '../state/cart';
import type { ProductOrder } from '../state/orderRecords';
import { saveLineOrder } from '../state/productOrder';
import {
  checkoutStatusRequest,
  type CheckoutStatusResponse,
  type CheckoutSummaryResponse,
} from '../state/summary';
import { type OrderObstacle, obstacleIn, obstacleOf, resumeInfoOf } from './decisions';
import { lineOrder } from './lineOrder';

type Agreed = { summary: CheckoutSummaryResponse; journeyType: JourneyType | ''; userCancelled: boolean };

/** A saved order, with all that was agreed to. Whatever follows goes by this, and not by a later summary. */
export type SavedOrder = {
  cart: Cart;
  deliveryType?: DeliveryMethod;
  journeyType: JourneyType | '';
  userId: string;
  msisdn: string;
  order: ProductOrder;
  orderId: number;
  /** The order as the server knew it before. */
  earlier: CheckoutStatusResponse['orderDetailsDTO'];
  /** It is the cancelled order, for which nobody pays again. */
  isPlacedAgain: boolean;
};

type Stop = { obstacle: OrderObstacle; storeId?: Id | null };

/** "10:00 am-12:00 pm", in local time. */
export const slotText = ({ deliveryDate, startDeliveryTime, endDeliveryTime }: CheckoutSummaryResponse) =>
  [startDeliveryTime, endDeliveryTime].map(time => timeConvertAmPm(deliveryDate, time)).join('-');

const deliveryText = (summary: CheckoutSummaryResponse) => {
  const day = summary.deliveryDate ? dateLibrary(summary.deliveryDate).format('ddd DD MMM YYYY') : '';
  return `${getDisplayDateCheckoutScreen(day)}, ${slotText(summary)}`;
};

const cartToCheck = (
  { couponCode, promoCode, promotionDiscount, items, totalPayable }: Cart,
  userId: string,
): Cart => ({
  cartStatus: 'ACTIVE',
  currency: 'IQD',
  couponCode,
  discount: 0,
  discountType: 'GB',
  finalPayable: totalPayable,
  items,
  promoCode,
  promotionDiscount,
  promotionDiscountType: 'PERCENT',
  totalPayable,
  userId,
  version: 2,
});

type Earlier = Pick<SavedOrder, 'earlier' | 'isPlacedAgain'>;

/**
 * Who got no answer when he placed his cancelled order again. If it has arrived, the journey no longer calls it
 * cancelled, and may not say that it is paid: nobody has paid just now.
 */
let unansweredUserId: string | undefined;

/**
 * The server's last look may tell no more of an earlier order than its state. What is paid of it stands in the journey,
 * and whether it is still the cancelled one: since the start of the app there may be a new order, which is to be paid.
 */
const lookAtEarlier = async (
  order: SavedOrder['earlier'],
  userId: string,
  userCancelled: boolean,
): Promise<Outcome<Earlier, Stop>> => {
  if (!userCancelled && !order) return answered({ earlier: order, isPlacedAgain: false });
  const journey = await readJourney({ userId });
  if (journey.is !== 'answer') return journey.is === 'void' ? journey : failed();
  const isCancelled = resumeInfoOf(journey.answer).userCancelled;
  if (!isCancelled && isLinePaid(journey.answer)) return failed({ obstacle: 'alreadyPaid' });
  return answered({
    // What was paid for a cancelled order, also by vouchers, counts for no new one.
    earlier: order && !isCancelled ? { ...journey.answer.orderDetailsDTO, state: order.state } : null,
    isPlacedAgain: userCancelled && (isCancelled || unansweredUserId === userId),
  });
};

/** Has the server look at everything once more, and saves the order unless something stands in its way. */
export async function saveAgreedOrder({
  summary,
  journeyType,
  userCancelled,
}: Agreed): Promise<Outcome<SavedOrder, Stop>> {
  AppStorage.clearPrevDeliveryType();
  const cart = summary.cartDTO;
  const userId = (await AppStorage.getUserId())?.trim();
  const { email, msisdn = '' } = await readSignUpRecord();
  if (cart?.finalPayable == null || !userId || !email) return failed();
  // An open payment was for the order as it is: its proof is handed in before that is saved anew.
  await lookAfterPayments();

  const status = await checkoutStatusRequest({ cartDTO: cartToCheck(cart, userId), userId, journeyType });
  if (status.is === 'void') return status;
  if (status.is === 'error') return failed({ obstacle: obstacleOf(status.error) });
  dispatchAction(clearDeliveryDetails());
  const obstacle = obstacleIn(status.answer, journeyType, userCancelled);
  if (obstacle) return failed({ obstacle, storeId: status.answer.deliveryDetailsDTO?.storeId });
  const earlier = await lookAtEarlier(status.answer.orderDetailsDTO, userId, userCancelled);
  if (earlier.is !== 'answer') return earlier;

  AppStorage.saveAddressDetails(deliveryText(summary));
  const agreed = { cart, deliveryType: summary.deliveryType ?? undefined, journeyType, userId };
  const { isPlacedAgain } = earlier.answer;
  const order = lineOrder({ ...agreed, email, userCancelled: isPlacedAgain });
  const saved = await saveLineOrder(order);
  unansweredUserId = isPlacedAgain && saved.is === 'error' ? userId : undefined;
  if (saved.is !== 'answer') return saved.is === 'void' ? saved : failed();
  return answered({ ...agreed, ...earlier.answer, msisdn, order, orderId: saved.answer.orderId });
}

/** An order that costs nothing is settled without a way of paying. */
export const initiatePayWithFullDiscount = ({ cart, msisdn, orderId, userId }: SavedOrder) =>
  startPayment({
    amount: 0,
    language: getLocale(),
    msisdn,
    orderId,
    tax: cart.totalTax ?? 0,
    vendorId: PAYMENT_SERVICE_TYPES.ZERO_PAY,
    serviceType: PAYMENT_SERVICE_TYPES.ZERO_PAY,
    redirectUrl: NO_REDIRECT,
    userId,
    discount: cart.discount,
    ...codeFields(cart, userId),
  });
