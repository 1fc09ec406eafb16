// The fixed texts of orders, carts and identity checks. A record may also carry a text that its table lacks.

export { SimOption } from '@/services/constants/products';

/** A table in which every text equals its key. */
const named = <const Name extends string>(...names: Name[]) =>
  Object.fromEntries(names.map(name => [name, name])) as { readonly [Key in Name]: Key };

export const OrderType = named(
  'SIM_SWAP',
  'STORE_PICKUP',
  'HAVE_A_SIM',
  'NEW_TO_CLIENT',
  'NEW_CONNECTION',
  'TOP_UP',
  'RECHARGE',
  'PLAN_PURCHASE',
  'KIVO_MNP',
  'CHANGE_ORDER',
  'CANCEL_ORDER',
  'ABORT_ORDER',
);
export const OrderSubType = named('SIM_SWAP', 'NEW_TO_CLIENT', 'HAVE_A_SIM');

/** The kinds of an order's lines. */
export const ProductDescription = named('SIM_SWAP', 'SIM', 'TOP_UP', 'MSISDN');
export const ProductName = named('SIM_DETAILS', 'TOP_UP');

/** The kinds of a cart's lines. */
export const ProductType = named('MSISDN', 'PLAN', 'BOOSTER', 'ADD_ON', 'PROMOTION_CODE', 'TOP_UP', 'SIM');
export const CartStatus = named('ACTIVE', 'CHECKED_OUT', 'ABANDONED');
export const DiscountType = named(
  'NA',
  'PERCENT',
  'RECURRING_PERCENT',
  'CURRENCY',
  'IQD',
  'GB',
  'MB',
  'KB',
  'MINUTES',
  'PERCENT_PLAN',
  'RECURRING_PERCENT_PLAN',
  'CURRENCY_PLAN',
  'PERCENT_VIP',
  'CURRENCY_VIP',
  'GIFT',
);

export const DeliveryType = named('HOME_DELIVERY', 'STORE_PICKUP');
export const PlatformEnum = { ANDROID: 'android', IOS: 'ios' } as const;

export const KycStatus = named('ACCEPTED', 'REJECTED', 'INPROGRESS');
export const KycDocumentStatus = named(
  'PENDING_DISTRIBUTOR_VERIFICATION',
  'PENDING_ARCHIVER_VERIFICATION',
  'PENDING_BACKOFFICE_VERIFICATION',
  'REJECTED_MORE_THAN_7_SIMS',
  'ACCEPTED',
  'INPROGRESS',
  'REJECTED',
);

/** What a SIM or an identity check is for. */
export const RequestType = named(
  'NEW',
  'KIVO_TO_QELO_JOIN_QELO',
  'KIVO_TO_QELO_I_HAVE_AN_QELO_SIM',
  'SIM_SWAP',
  'I_HAVE_AN_QELO_SIM',
);
