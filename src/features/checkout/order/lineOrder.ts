import { getPlanCategory } from '@/features/catalogue/state/plans';
import {
  DeliveryType,
  OrderSubType,
  OrderType,
  ProductDescription,
} from '@/features/newLine/state/enumerations';
import { holdsStoreSim, isPortIn } from '@/features/newLine/state/journey';
import {
  DAYS_PER_MONTH,
  IN_DAYS,
  MAIN_PLAN_ITEM,
  PLAN_CATEGORY_META,
  SERVICE_FEE_ITEM,
  TAX,
} from '@/services/constants/products';
import type { Cart, CartItem } from '../state/cart';
import { ORDER_BASE, orderItem, type OrderLine, orderPrice, type ProductOrder } from '../state/orderRecords';
import { linesOf, planDescription, priceBeforeTax, simProductValue } from './cartLines';

const CHANNEL = { ChannelId: 'MobileApp' };

/** What is put on the line once it is active. */
const getMetaData = (cart: Cart) => {
  const { numberItem, planItem, addOnItems } = linesOf(cart);
  const { duration, combinationId, isLongTermPlan } = planItem?.productDetail ?? {};
  const plan = {
    planType: 'PLAN',
    CatalogItemId: MAIN_PLAN_ITEM,
    EndTimeRelativeOffset: duration?.toString(),
    EndTimeRelativeOffsetUnit: IN_DAYS,
    Attr: {
      CombinationId: combinationId,
      ...CHANNEL,
      addlInfo1: PLAN_CATEGORY_META[getPlanCategory(duration)],
    },
  };
  const serviceFee = { CatalogItemId: SERVICE_FEE_ITEM, Attr: { ServiceFee: planItem?.priceMrp } };
  const addOns = addOnItems.map(({ productId, productDetail }) => ({
    planType: 'ADD_ON',
    CatalogItemId: productId,
    EndTimeRelativeOffset: productDetail?.cyclePeriodInterval ?? undefined,
    EndTimeRelativeOffsetUnit: productDetail?.cyclePeriod ?? undefined,
    Attr: CHANNEL,
  }));
  return JSON.stringify({
    msisdn: String(numberItem?.productDetail?.msisdnNumber ?? ''),
    planType: 'PLAN',
    OfferRequestArray: [
      plan,
      ...(isLongTermPlan && Number(duration) > DAYS_PER_MONTH ? [serviceFee] : []),
      ...addOns,
    ],
  });
};

const priceOf = (item: CartItem | undefined) => Number(item?.finalPrice ?? 0);

const taxedLine = (item: CartItem | undefined, productName: string | undefined): OrderLine => {
  const price = { percentage: TAX, taxIncludedAmount: priceOf(item), taxRate: TAX };
  return {
    productDescription: item?.productType,
    productName,
    finalPrice: price,
    itemPrice: { ...price, unitOfMeasure: 'GB' },
  };
};

const numberLine = (item: CartItem): OrderLine => ({
  productDescription: item.productDetail?.categoryName,
  productName: item.productType,
  productValue: item.productDetail?.msisdnNumber,
  finalPrice: { dutyFreeAmount: priceOf(item), taxIncludedAmount: priceOf(item) },
  itemPrice: {
    dutyFreeAmount: Number(item.priceMrp ?? 0),
    taxIncludedAmount: priceOf(item),
    unitOfMeasure: 'GB',
  },
});

const simLine = (item: CartItem | undefined): OrderLine => ({
  productDescription: ProductDescription.SIM,
  productName: 'SIM',
  productValue: simProductValue(item),
  finalPrice: { taxIncludedAmount: priceOf(item) },
  itemPrice: { taxIncludedAmount: priceOf(item) },
});

const orderLines = (cart: Cart) => {
  const { numberItem, planItem, simItem, addOnItems, topUpArray } = linesOf(cart);
  return [
    ...(numberItem ? [numberLine(numberItem)] : []),
    taxedLine(planItem, planDescription(planItem)),
    simLine(simItem),
    ...addOnItems.map(item =>
      taxedLine(item, item.productDetail?.planName_en || item.productDetail?.planName),
    ),
    ...topUpArray.slice(0, 1).map(item => taxedLine(item, item.productDetail?.planName)),
  ];
};

const totals = (cart: Cart) => {
  const { numberItem } = linesOf(cart);
  const total = orderPrice({
    dutyFreeAmount: numberItem && priceOf(numberItem),
    name: 'FINAL_PRICE',
    percentage: TAX,
    taxIncludedAmount: Number(Math.abs(Number(cart.finalPayable)).toFixed(2)),
    taxRate: TAX,
  });
  return cart.couponCode
    ? [total, { name: 'PROMOTION_DISCOUNT', dutyFreeAmount: cart.promotionDiscount }]
    : [total];
};

type Given = {
  cart: Cart;
  deliveryType?: string | null;
  journeyType: string;
  userId: string;
  email: string;
  userCancelled: boolean | null;
};

/** The order for a new line, from the cart as the service priced it. */
export const lineOrder = ({ cart, deliveryType, journeyType, ...customer }: Given): ProductOrder => {
  const handOver = deliveryType === DeliveryType.STORE_PICKUP ? deliveryType : OrderSubType.NEW_TO_CLIENT;
  return {
    ...ORDER_BASE,
    ...customer,
    version: 2,
    metaData: getMetaData(cart),
    finalPrice: priceBeforeTax(cart),
    orderItems: orderLines(cart).map(orderItem),
    orderTotalPrice: totals(cart),
    orderSubType: holdsStoreSim(journeyType) ? OrderSubType.HAVE_A_SIM : handOver,
    orderType: isPortIn(journeyType) ? OrderType.KIVO_MNP : OrderType.NEW_CONNECTION,
  };
};
