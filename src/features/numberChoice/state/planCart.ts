import type { Cart, CartItem, ProductDetail } from '@/features/checkout/state/cart';
import { JOURNEY_TYPE, type JourneyType } from '@/features/newLine/state/journey';
import type { PlanCombination } from '@/features/plans/state/catalogue';
import { UNLIMITED_DATA_VALUE } from '@/features/plans/state/planHelpers';
import { INTL_ADDON, ROAM_ADDON, TAX } from '@/services/constants/products';
import { getCurrentDate } from '@/services/format/dates';
import { FREE, type NumberRecord } from './numberRecord';

/** The number as the plan page holds it: a free one costs 0. */
export type HeldNumber = Pick<NumberRecord, 'msisdnId' | 'category' | 'price'>;

type Choice = {
  plan: PlanCombination;
  number?: HeldNumber;
  /** The number that moves over from Kivo. */
  portedNumber?: HeldNumber | null;
  journeyType: JourneyType | '';
  userId: string;
  /** What the number costs according to whoever opened the page. */
  msisdnPrice?: string;
  heldCart: Cart | null;
};

export const isPortIn = (journeyType?: string) =>
  journeyType === JOURNEY_TYPE.KIVO_MNP || journeyType === JOURNEY_TYPE.KIVO_MNP_QELO_SIM;

export const isNewNumber = (journeyType?: string) =>
  journeyType === JOURNEY_TYPE.JOIN_QELO || journeyType === JOURNEY_TYPE.QELO_SIM;

/** The newcomer has no SIM from a store: one is still to be ordered. */
export const isDelivered = (journeyType?: string) =>
  journeyType === JOURNEY_TYPE.JOIN_QELO || journeyType === JOURNEY_TYPE.KIVO_MNP;

/** What a number costs, as the cart wants it: a text without the currency. */
export const numberPrice = (number?: HeldNumber) => {
  if (!number?.price || Number(number.category) === FREE) return '0';
  return typeof number.price === 'number' ? number.price : number.price.replace(' IQD', '');
};

export const cartLine = (
  productType: string,
  productId: string | number,
  price: string | number,
  productDetail: ProductDetail,
  tax = 0,
): CartItem => {
  const now = getCurrentDate();
  const fixed = { active: true, discount: 0, effectiveFrom: now, effectiveTill: now, promoCode: '' };
  return {
    ...fixed,
    productType,
    productId,
    productDetail,
    finalPrice: price,
    priceMrp: price,
    tax,
  };
};

export const planLine = (plan: PlanCombination, price: string | number) =>
  cartLine('PLAN', plan.combinationId, price, plan, TAX);

/** A number that moves over costs nothing. */
export const numberLine = (number: HeldNumber, journeyType: string) =>
  isPortIn(journeyType)
    ? cartLine('MSISDN', Number(number.msisdnId), 0, number)
    : cartLine('MSISDN', number.msisdnId, numberPrice(number), number);

/** The held cart with other lines, or a new one where that was empty. A coupon has to be entered anew. */
export const cartOf = (heldCart: Cart | null, userId: string, items: CartItem[]): Cart => ({
  ...(heldCart?.items?.length
    ? heldCart
    : {
        cartStatus: 'ACTIVE',
        currency: 'IQD',
        discount: heldCart?.discount || 0,
        discountType: 'GB',
        finalPayable: 0,
        totalPayable: 0,
        promoCode: '',
      }),
  items,
  userId,
  couponCode: '',
  promotionDiscount: 0,
  maxPromotionDiscount: 0,
  promotionDiscountType: 'PERCENT',
  version: 2,
});

const pricedNumber = ({ number, portedNumber, journeyType, msisdnPrice }: Choice) => {
  if (isPortIn(journeyType)) return portedNumber ?? number;
  if (!number || (!msisdnPrice && Number(number.category) !== FREE)) return number;
  return { ...number, price: numberPrice({ ...number, price: msisdnPrice }) };
};

/** Unlimited data needs no add-on, but for abroad. */
const isKept = ({ productType, productDetail }: CartItem, { data }: PlanCombination) => {
  if (productType === 'PLAN' || productType === 'MSISDN') return false;
  const isForAbroad = [INTL_ADDON, ROAM_ADDON].includes(productDetail?.addOnsTypes ?? '');
  return data !== UNLIMITED_DATA_VALUE || productType !== 'ADD_ON' || isForAbroad;
};

/** The newcomer's cart with the chosen plan and number. What else is in it stays. */
export const cartWith = (choice: Choice): Cart => {
  const { plan, userId, heldCart, journeyType } = choice;
  const number = pricedNumber(choice);
  return cartOf(heldCart, userId, [
    ...(heldCart?.items ?? []).filter(item => isKept(item, plan)),
    planLine(plan, plan.price || 0),
    ...(number ? [numberLine(number, journeyType)] : []),
  ]);
};
