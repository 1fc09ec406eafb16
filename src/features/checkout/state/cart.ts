import { createAction } from '@reduxjs/toolkit';
import {
  planOfferRequest,
  planSelectionRequest,
  planSelectionRequestV2,
  type PlanCombination,
} from '@/features/catalogue/state/catalogue';
import type { NumberRecord } from '@/features/numberChoice/state/numberRecord';
import { API_RESPONSE_SUCCESS } from '@/services/constants/resultCodes';
import { CART_ITEM, GET_CART_DATA_API } from '@/services/endpoints';
import { getCurrentDate } from '@/services/format/dates';
import type { Amount } from '@/services/format/prices';
import { at, gateway, record } from '@/services/gateway/gateway';
import { config } from '@/services/gateway/httpClient';
import { slice } from '@/services/state/slice';
import { asking, lasting, send, untilForgotten, watcher, withBody } from '@/services/state/tasks';
import { AppStorage } from '@/services/storage/AppStorage';
import { checkoutStatusRequest, checkoutSummaryRequest, withReadLines } from './summary';

/** What a line orders: a plan, a number, an add-on, a SIM or credit. */
type ProductDetail = Partial<PlanCombination & NumberRecord> & {
  /** Of an add-on or credit. */
  planName?: string;
  planName_en?: string;
  planName_ar?: string;
  planName_ku?: string;
  addOnsTypes?: string;
  cyclePeriod?: string;
  cyclePeriodInterval?: string;
  endTime?: string;
  /** "true" or "false" */
  eSIM?: string;
};

export type CartItem = {
  productId?: string | number;
  productType: string;
  productDetail?: ProductDetail;
  priceMrp?: Amount;
  finalPrice?: Amount;
  promoCode?: string;
  discount?: number;
  tax?: number;
  effectiveFrom?: string;
  effectiveTill?: string;
  active?: boolean;
};

/** What a code gives besides money: MB, minutes and IQD. */
export type CartReward = { addData?: Amount | null; addVoice?: Amount | null; addCredit?: Amount | null };

export type Cart = {
  userId?: string;
  version?: number;
  cartStatus?: string;
  currency?: string;
  items?: CartItem[];
  /** The promo code. */
  couponCode?: string | null;
  /** The referral code, in spite of its name. */
  promoCode?: string | null;
  /** The rest is computed by the service. */
  discount?: number;
  discountType?: string;
  promotionDiscount?: number;
  promotionDiscountType?: string;
  maxPromotionDiscount?: number;
  couponReward?: CartReward | null;
  referralReward?: CartReward | null;
  totalPayable?: number;
  finalPayable?: number | null;
  totalTax?: number | null;
};

export const cartLine = ({ price, ...line }: CartItem & { price: Amount }): CartItem => {
  const now = getCurrentDate();
  return {
    active: true,
    discount: 0,
    effectiveFrom: now,
    effectiveTill: now,
    finalPrice: price,
    priceMrp: price,
    promoCode: '',
    tax: 0,
    ...line,
  };
};

/** The held cart with other lines, or a new one where that was empty. A coupon has to be entered anew. */
export const cartOf = (heldCart: Cart | null, userId: string, items: CartItem[]): Cart => ({
  ...(heldCart?.items?.length
    ? heldCart
    : ({
        cartStatus: 'ACTIVE',
        currency: 'IQD',
        discount: heldCart?.discount || 0,
        discountType: 'GB',
        finalPayable: 0,
        totalPayable: 0,
        promoCode: '',
      } satisfies Cart)),
  items,
  userId,
  couponCode: '',
  promotionDiscount: 0,
  maxPromotionDiscount: 0,
  promotionDiscountType: 'PERCENT',
  version: 2,
});

export const makeGetRequestForPlanSelectionSave = createAction('ACTION_PLAN_SELECTION_SAVE_REQUEST');
export const handleGetResponseForPlanSelectionSave = createAction<unknown>(
  'ACTION_PLAN_SELECTION_SAVE_RESPONSE',
);
export const handleGetResponseErrorForPlanSelectionSave = createAction<unknown>(
  'ACTION_PLAN_SELECTION_SAVE_ERROR',
);
export const makeGetRequestForSummarySave = createAction('ACTION_SUMMARY_SAVE_REQUEST');
export const handleGetResponseForSummarySave = createAction<unknown>('ACTION_SUMMARY_SAVE_RESPONSE');
export const planSelectionSaveClear = createAction('ACTION_PLAN_SELECTION_SAVE_CLEAR');

type Saving = {
  isFetching: boolean;
  isError: boolean;
  response: unknown;
  error: unknown;
  summaryResponse: unknown;
};
const saving: Saving = {
  isFetching: false,
  isError: false,
  response: null,
  error: null,
  summaryResponse: null,
};

export const planSelectionSaveReducer = slice(saving, on => {
  on(makeGetRequestForPlanSelectionSave, { isFetching: true, error: null });
  on(handleGetResponseForPlanSelectionSave, response => ({ isFetching: false, response }));
  on(makeGetRequestForSummarySave, { isFetching: true, error: null });
  on(handleGetResponseForSummarySave, summaryResponse => ({ isFetching: false, summaryResponse }));
  on(handleGetResponseErrorForPlanSelectionSave, error => ({ isFetching: false, isError: true, error }));
  on(planSelectionSaveClear, saving);
});

export const actionGetCartDataRequest = createAction<string>('ACTION_GET_CART_DATA_REQUEST');
export const actionGetCartDataResponse = createAction<Cart>('ACTION_GET_CART_DATA_RESPONSE');
export const actionGetCartDataError = createAction<unknown>('ACTION_GET_CART_DATA_ERROR');
export const actionGetCartDataClear = createAction('ACTION_GET_CART_DATA_CLEAR');

type CartData = { isFetching: boolean; cartResponse: Cart | null; error: unknown };
const cartData: CartData = { isFetching: false, cartResponse: null, error: null };

export const cartServiceReducer = slice(cartData, on => {
  on(actionGetCartDataRequest, { isFetching: true, error: null });
  on(actionGetCartDataResponse, cartResponse => ({ isFetching: false, cartResponse }));
  on(actionGetCartDataError, error => ({ isFetching: false, error }));
  on(actionGetCartDataClear, cartData);
});

// An answer without a body is no empty cart: whoever built on that would save the cart without its lines.
const getCartData = async (userId: string) => {
  const cart = await record<Cart>(
    gateway.get(at('cart', GET_CART_DATA_API, userId), {
      status: API_RESPONSE_SUCCESS,
      headers: { ...config.headers, Accept: '*/*' },
    }),
  );
  return withReadLines(cart);
};

const getCartDataRequest = send(getCartData, actionGetCartDataResponse, withBody(actionGetCartDataError, {}));

export const cartServiceWatcherSaga = watcher(
  lasting.latest(actionGetCartDataRequest, untilForgotten(getCartDataRequest)),
);

export const readCart = asking(actionGetCartDataRequest, actionGetCartDataResponse, actionGetCartDataError);

// Saved twice, a cart is the same.
const saveCart = async (cart: Cart) => {
  AppStorage.setIsOrderOutdated(true);
  return (await gateway.post(at('cart', CART_ITEM), cart, { shouldReplayUnanswered: true })).data;
};

const saveFailed = withBody(handleGetResponseErrorForPlanSelectionSave, 'error');

/** Saves the cart. An action in `plans/state/booster.ts` has the same name, and buys a booster. */
export const planSelectionSaveRequest = lasting.serverCall(
  saveCart,
  () => makeGetRequestForPlanSelectionSave(),
  handleGetResponseForPlanSelectionSave,
  saveFailed,
);

/** Saves the cart from the checkout, which loads its summary again after it. */
export const summarySaveRequest = lasting.serverCall(
  saveCart,
  () => makeGetRequestForSummarySave(),
  handleGetResponseForSummarySave,
  saveFailed,
);

const cartFunctions = {
  planSelectionRequest,
  planSelectionRequestV2,
  planOfferRequest,
  planSelectionSaveRequest,
  summarySaveRequest,
  checkoutSummaryRequest,
  checkoutStatusRequest,
};

export const useCart = () => cartFunctions;
