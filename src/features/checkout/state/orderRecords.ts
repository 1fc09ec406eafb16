import type { Amount } from '@/services/format/prices';

type OrderPrice = {
  description: null;
  /** Without tax. */
  dutyFreeAmount?: Amount;
  name: string | null;
  percentage: number;
  priceType: null;
  recurringChargePeriod: null;
  taxIncludedAmount?: Amount;
  taxRate: number;
  unitOfMeasure: 'GB' | 'IQD' | null;
};

export type OrderItem = {
  action: 'ADD';
  finalPrice: OrderPrice;
  itemPrice: OrderPrice;
  itemTerm: [];
  productDescription?: string;
  productName?: string;
  productValue?: string | null;
  promotionRefId: 0;
  quantity: 1;
  shippingCharge: OrderPrice;
  shippingRefId: 0;
  state: null;
};

export type ProductOrder = {
  email: string;
  externalId?: string | null;
  /** Before tax. */
  finalPrice: Amount;
  note: null;
  orderItems: OrderItem[];
  orderTotalPrice: Partial<OrderPrice>[];
  orderType: string;
  orderSubType: string;
  paymentRefId: [];
  promotionRefId: null;
  /** Only for a SIM swap. */
  paymentMode?: 'TOPUP' | 'COD';
  /** The rest only for a new line. */
  version?: 2;
  userId?: string;
  /** What to provision, as a JSON text. */
  metaData?: string;
  userCancelled?: boolean | null;
};

export type OrderNumber = string | number;

/** Payments name an order by its id. The stored order is read by its number. */
export type ProductOrderResponse = { orderId: number; orderNumber: OrderNumber };

export type StoredOrder = Partial<ProductOrder & ProductOrderResponse> & { paidAmount?: Amount | null };

/** A price of 0 but for the given fields. */
export const orderPrice = (fields: Partial<OrderPrice> = {}): OrderPrice => ({
  description: null,
  dutyFreeAmount: 0,
  name: null,
  percentage: 0,
  priceType: null,
  recurringChargePeriod: null,
  taxIncludedAmount: 0,
  taxRate: 0,
  unitOfMeasure: null,
  ...fields,
});

export type OrderLine = Pick<OrderItem, 'productDescription' | 'productName' | 'productValue'> &
  Record<'finalPrice' | 'itemPrice', Partial<OrderPrice>>;

export const orderItem = ({
  finalPrice,
  itemPrice,
  productValue = null,
  ...names
}: OrderLine): OrderItem => ({
  action: 'ADD',
  finalPrice: orderPrice(finalPrice),
  itemPrice: orderPrice(itemPrice),
  itemTerm: [],
  ...names,
  productValue,
  promotionRefId: 0,
  quantity: 1,
  shippingCharge: orderPrice(),
  shippingRefId: 0,
  state: null,
});

/** What every order says, unless it has a reason to differ. */
export const ORDER_BASE: Pick<ProductOrder, 'externalId' | 'note' | 'paymentRefId' | 'promotionRefId'> = {
  externalId: null,
  note: null,
  paymentRefId: [],
  promotionRefId: null,
};
