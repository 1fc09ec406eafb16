import { ORDER_BASE, orderItem, orderPrice, type ProductOrder } from '@/features/checkout/state/orderRecords';
import {
  OrderSubType,
  OrderType,
  ProductDescription,
  ProductName,
} from '@/features/newLine/state/enumerations';
import type { ChosenSim } from '@/features/newLine/state/simCatalogue';
import { PRODUCT_TYPES } from '@/services/constants/products';
import { SimSwapCode, type SimSwapPrice } from '../state/simSwap';

export type SwapOrder = {
  kind: ChosenSim;
  price: number;
  paymentMode: 'TOPUP' | 'COD';
  isToppedUp?: true;
};

/** The price of the chosen kind of SIM; nothing while none is chosen, or the list has no price for it. */
export const simPriceOf = (kind: ChosenSim | null, prices: SimSwapPrice[]) => {
  const code = kind && (kind === 'SIM' ? SimSwapCode.SIMSWAP : SimSwapCode.ESIMSWAP);
  const price = Number(prices.find(row => row.code === code)?.price ?? NaN);
  return Number.isFinite(price) ? price : undefined;
};

export const isEnough = (balance: number, price: number) => Math.trunc(balance) >= Math.trunc(price);

export const createOrderPayloadSimSwap = (
  { kind, price, paymentMode }: SwapOrder,
  email: string,
): ProductOrder => {
  const amounts = { dutyFreeAmount: price, taxIncludedAmount: price };
  const { externalId: _none, ...base } = ORDER_BASE;
  return {
    ...base,
    email,
    finalPrice: price,
    orderItems: [
      orderItem({
        finalPrice: amounts,
        itemPrice: { ...amounts, unitOfMeasure: 'GB' },
        productDescription: ProductDescription.SIM_SWAP,
        productName: ProductName.SIM_DETAILS,
        productValue: PRODUCT_TYPES[kind],
      }),
    ],
    orderTotalPrice: [orderPrice({ ...amounts, name: 'FINAL_PRICE' })],
    orderSubType: OrderSubType.SIM_SWAP,
    orderType: OrderType.SIM_SWAP,
    paymentMode,
  };
};

type Ids = { merchantOrderId?: unknown; vendorAddressId?: unknown };

/** Whether a delivery is not yet the one of this order. An absent id is not null, and a number never equals a text. */
export const isApiResponseFaultyAsPerExpectation = (
  { merchantOrderId, vendorAddressId }: Ids,
  orderNumber: unknown,
) =>
  Boolean(merchantOrderId && orderNumber && merchantOrderId !== orderNumber) ||
  merchantOrderId === null ||
  vendorAddressId === null;
