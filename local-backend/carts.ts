import { findPlan } from './catalogue';
import { inIraq } from './history';
import { categories } from './numberPool';
import { findCode } from './promoCodes';

export type CartLine = {
  productType: string;
  productId?: string | number;
  productDetail?: Record<string, any>;
  priceMrp?: string | number;
  finalPrice?: string | number;
  [field: string]: unknown;
};

type SentCart = { userId: string; items: CartLine[]; [field: string]: any };
export type Cart = SentCart & { totalPayable: number; finalPayable: number };

// A top-up line has its amount in the list price only.
const costOf = ({ productType, priceMrp, finalPrice }: CartLine) =>
  Number((productType === 'TOP_UP' ? priceMrp : finalPrice) ?? 0);

/** The cart with its totals, which only the service computes. */
export const priced = (cart: SentCart): Cart => {
  const totalPayable = cart.items.reduce((sum, line) => sum + costOf(line), 0);
  const { percent = 0, cap = totalPayable, reward = null } = findCode(cart.couponCode) ?? {};
  const discount = Math.min(cap, Math.round((totalPayable * percent) / 100));
  return {
    ...cart,
    totalPayable,
    discount,
    promotionDiscount: discount,
    maxPromotionDiscount: percent ? cap : 0,
    couponReward: reward,
    referralReward: findCode(cart.promoCode)?.reward ?? null,
    finalPayable: totalPayable - discount,
    totalTax: 0,
  };
};

/** A line as the app writes it. */
export const cartLine = (
  productType: string,
  productId: string | number,
  price: number,
  productDetail: object = {},
): CartLine => {
  const now = inIraq(Date.now()).slice(0, 16).replace('T', ' ');
  const fixed = { active: true, discount: 0, tax: 0, promoCode: '', effectiveFrom: now, effectiveTill: now };
  return { ...fixed, productType, productId, productDetail, priceMrp: price, finalPrice: price };
};

export const planLine = (combinationId: string) => {
  const plan = findPlan(combinationId)!;
  const price = Number(plan.price) * (plan.duration === '90' ? 3 : 1) - (plan.longTermPlanDiscount ?? 0);
  return cartLine('PLAN', combinationId, price, { ...plan, isLongTermPlan: plan.duration === '90' });
};

/** A number that moves over from Kivo is none of the pool's, and has no id there. */
export const numberLine = (msisdnNumber: string, categoryName: string, isMoving: boolean) => {
  const { id, price } = categories.find(({ name }) => name === categoryName)!;
  const msisdnId = isMoving ? '' : Number(msisdnNumber.slice(-7));
  return cartLine('MSISDN', Number(msisdnId), price, {
    msisdnId,
    msisdnNumber,
    category: id,
    categoryName,
    price: String(price),
  });
};

export const cartOf = (userId: string, items: CartLine[]) =>
  priced({
    userId,
    items,
    cartStatus: 'ACTIVE',
    currency: 'IQD',
    promoCode: '',
    couponCode: '',
    discount: 0,
    discountType: 'GB',
    promotionDiscount: 0,
    maxPromotionDiscount: 0,
    promotionDiscountType: 'PERCENT',
    version: 2,
  });
