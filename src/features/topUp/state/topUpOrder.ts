import {
  ORDER_BASE,
  orderItem,
  type OrderNumber,
  orderPrice,
  type ProductOrder,
} from '@/features/checkout/state/orderRecords';
import { OrderSubType, OrderType, ProductDescription } from '@/features/newLine/state/enumerations';
import { TAX } from '@/services/constants/products';
import { getAmountWithPercentTax } from '@/services/format/prices';
import { getState } from '@/services/state/handle';

/** What a top-up costs beside its amount, in IQD. */
export const SERVICE_CHARGE = 0;

/** A top-up to pay, in IQD. Without an amount it is what the pending purchase lacks. */
export type TopUpPaymentParams = {
  /** The caller's top-up order; 0 for none. */
  orderId?: number;
  orderNumber?: OrderNumber;
  payableAmount?: number | string;
  bonusAmount?: number;
  isSimSwap?: boolean;
};

/** Where the orders of the top-up screens differ. */
type Variant = {
  /** The amount is also written as the price without tax. */
  hasDutyFreeAmount?: boolean;
  /** The item's final price names the currency, as its list price always does. */
  isFinalPriceInIqd?: boolean;
};

/** The signed-in subscriber's order for a top-up. The amount, in IQD, is sent as it is given: text or number. */
export const topUpOrder = (
  amount: number | string,
  { hasDutyFreeAmount, isFinalPriceInIqd }: Variant = {},
): ProductOrder => {
  const price = {
    dutyFreeAmount: hasDutyFreeAmount ? amount : 0,
    percentage: TAX,
    taxIncludedAmount: getAmountWithPercentTax(Number(amount), TAX),
    taxRate: TAX,
  };
  const item = orderItem({
    finalPrice: { ...price, unitOfMeasure: isFinalPriceInIqd ? 'IQD' : null },
    itemPrice: { ...price, unitOfMeasure: 'IQD' },
    productDescription: ProductDescription.TOP_UP,
    productName: 'TOP UP',
  });
  return {
    ...ORDER_BASE,
    email: getState().profileReducer.profile?.emailId as string,
    finalPrice: amount,
    orderItems: [item],
    orderTotalPrice: [orderPrice({ ...price, name: 'FINAL_PRICE' })],
    orderSubType: OrderSubType.NEW_TO_CLIENT,
    orderType: OrderType.TOP_UP,
  };
};
