import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { UNLIMITED_DATA_VALUE } from '@/features/catalogue/state/plans';
import { type Cart, type CartItem, cartLine, cartOf } from '@/features/checkout/state/cart';
import { isPortIn, type JourneyType } from '@/features/newLine/state/journey';
import { INTL_ADDON, ROAM_ADDON, TAX } from '@/services/constants/products';
import { FREE, type NumberRecord } from './numberRecord';

/** The number as the plan page holds it: a free one costs 0. */
type HeldNumber = Pick<NumberRecord, 'msisdnId' | 'category' | 'price'>;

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

/** What a number costs, as the cart wants it: a text without the currency. */
export const numberPrice = (number?: HeldNumber) => {
  if (!number?.price || Number(number.category) === FREE) return '0';
  return typeof number.price === 'number' ? number.price : number.price.replace(' IQD', '');
};

export const planLine = (plan: PlanCombination, price: string | number) =>
  cartLine({ productType: 'PLAN', productId: plan.combinationId, productDetail: plan, price, tax: TAX });

/** A number that moves over costs nothing. */
export const numberLine = (number: HeldNumber, journeyType: string) =>
  cartLine({
    productType: 'MSISDN',
    productDetail: number,
    ...(isPortIn(journeyType)
      ? { productId: Number(number.msisdnId), price: 0 }
      : { productId: number.msisdnId, price: numberPrice(number) }),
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
