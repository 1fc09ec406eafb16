import type { Cart, CartItem } from '@/features/checkout/cart';
import { JOURNEY_TYPE, type JourneyType } from '@/features/newLine/journey';
import type { PlanCombination } from '@/features/plans/catalogue';
import { UNLIMITED_DATA_VALUE } from '@/features/plans/planHelpers';
import { INTL_ADDON, ROAM_ADDON, TAX } from '@/services/constants/products';
import { getCurrentDate } from '@/services/format/dates';
import { FREE, type NumberRecord } from './numberRecord';

/** The number as the plan page holds it: a free one costs 0. */
export type HeldNumber = Omit<NumberRecord, 'price'> & { price?: string | number };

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

const withoutCurrency = (price?: string | number | null) =>
  typeof price === 'number' ? price : price?.replace(' IQD', '') || '0';

const numberLine = ({ number, portedNumber, journeyType, msisdnPrice }: Choice) => {
  if (isPortIn(journeyType)) {
    const productDetail = portedNumber ?? number;
    if (!productDetail) return undefined;
    const productId = Number(productDetail.msisdnId);
    return { productType: 'MSISDN', productDetail, productId, finalPrice: 0, priceMrp: 0, tax: 0 };
  }
  if (!number) return undefined;
  const isFree = Number(number.category) === FREE;
  const price = isFree ? '0' : withoutCurrency(msisdnPrice || number.price);
  return {
    productType: 'MSISDN',
    productDetail: isFree || msisdnPrice ? { ...number, price } : number,
    productId: number.msisdnId,
    finalPrice: price,
    priceMrp: price,
    tax: 0,
  };
};

/** Unlimited data needs no add-on, but for abroad. */
const isKept = ({ productType, productDetail }: CartItem, { data }: PlanCombination) => {
  if (productType === 'PLAN' || productType === 'MSISDN') return false;
  const isForAbroad = [INTL_ADDON, ROAM_ADDON].includes(productDetail?.addOnsTypes as string);
  return data !== UNLIMITED_DATA_VALUE || productType !== 'ADD_ON' || isForAbroad;
};

/** The newcomer's cart with the chosen plan and number. What else is in it stays. */
export const cartWith = (choice: Choice): Cart => {
  const { plan, userId, heldCart } = choice;
  const now = getCurrentDate();
  const line = { active: true, discount: 0, effectiveFrom: now, effectiveTill: now, promoCode: '' };
  const held = heldCart?.items?.length ? heldCart : undefined;
  const price = held ? plan.price : plan.price || 0;
  const number = numberLine(choice);
  const items = [
    ...(held?.items ?? []).filter(item => isKept(item, plan)),
    {
      ...line,
      productType: 'PLAN',
      productId: plan.combinationId,
      productDetail: plan,
      finalPrice: price,
      priceMrp: price,
      tax: TAX,
    },
    ...(number ? [{ ...line, ...number }] : []),
  ] as CartItem[];

  const withoutCodes = {
    couponCode: '',
    promotionDiscount: 0,
    maxPromotionDiscount: 0,
    promotionDiscountType: 'PERCENT',
    version: 2,
  };
  if (held) return { ...held, items, userId, ...withoutCodes };
  return {
    cartStatus: 'ACTIVE',
    currency: 'IQD',
    discount: heldCart?.discount || 0,
    discountType: 'GB',
    finalPayable: 0,
    totalPayable: 0,
    items,
    promoCode: '',
    userId,
    ...withoutCodes,
  };
};
