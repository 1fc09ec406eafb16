import { ProductType } from '@/features/newLine/state/enumerations';
import { isBegunWithVouchers } from '@/features/newLine/state/userSession';
import { strings } from '@/i18n/locale';
import { UNLIMITED_DATA_VALUE, UNLIMITED_PLUS_DATA_VALUE } from '@/services/constants/products';
import { getPlanDataDisplay, getPrice } from '@/services/format/prices';
import type { Cart, CartItem } from '../state/cart';
import type { CheckoutStatusResponse } from '../state/summary';

/** The lines of a cart by their kind. */
export const linesOf = (cart: Cart | null | undefined) => {
  const items = Array.isArray(cart?.items) ? cart.items : [];
  const all = (type: string) => items.filter(item => item?.productType === type);
  return {
    numberItem: all(ProductType.MSISDN).at(0),
    planItem: all(ProductType.PLAN).at(0),
    simItem: all(ProductType.SIM).at(0),
    addOnItems: all(ProductType.ADD_ON),
    topUpArray: all(ProductType.TOP_UP),
  };
};

/** "10 GB data / 1,000 Mins" */
export const planDescription = (planItem: CartItem | undefined) => {
  const { data = '', voice } = planItem?.productDetail ?? {};
  const isUnlimited = [UNLIMITED_DATA_VALUE, UNLIMITED_PLUS_DATA_VALUE].includes(String(data));
  const allowance = isUnlimited ? getPlanDataDisplay(data) : `${data} ${strings('checkout_summary_gb')}`;
  return `${allowance} ${strings('checkout_summary_data')} / ${getPrice(voice ?? '')} ${strings('checkout_summary_mins')}`;
};

export const simProductValue = (simItem: CartItem | undefined) => {
  const isEsim = simItem?.productDetail?.eSIM;
  return isEsim === 'true' ? 'eSIM' : isEsim === 'false' ? 'SIM' : '';
};

/** What an order for the cart costs: orders name their price before tax. */
export const priceBeforeTax = (cart: Cart) => Number(cart.finalPayable) - Number(cart.totalTax ?? 0);

export type Priced = { cart: Cart; earlier?: CheckoutStatusResponse['orderDetailsDTO'] };

/** Whether what was paid for an earlier order still counts. */
export const isStillOpen = (order: Priced['earlier']) =>
  order?.state === 'PENDING' || isBegunWithVouchers(order);

/** Vouchers may have paid a part of the order before it was changed. */
export const leftToPay = ({ cart, earlier }: Priced) =>
  Number(cart.finalPayable) - Number((isStillOpen(earlier) && earlier?.paidAmount) || 0);

/** A cart without a total is not a free one. */
export const isNothingToPay = (order: Priced) => order.cart.finalPayable != null && leftToPay(order) <= 0;
