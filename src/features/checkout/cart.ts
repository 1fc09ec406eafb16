import { createAction } from '@reduxjs/toolkit';
import {
  handleGetResponseErrorForPlanOffer,
  handleGetResponseErrorForPlanSelection,
  handleGetResponseErrorForPlanSelectionV2,
  handleGetResponseForPlanOffer,
  handleGetResponseForPlanSelection,
  handleGetResponseForPlanSelectionV2,
  makeGetRequestForPlanOffer,
  makeGetRequestForPlanSelection,
  makeGetRequestForPlanSelectionV2,
  type BundleOfferCatalogue,
  type PlanCatalogue,
  type ProductCatalogue,
} from '@/features/plans/catalogue';
import {
  CART_ITEM,
  GET_CART_DATA_API,
  PLAN_BUNDLED_OFFER,
  PLAN_SELECTION,
  PLAN_SELECTION_V2,
} from '@/services/endpoints';
import { errorBody } from '@/services/gateway/failure';
import { at, gateway, record } from '@/services/gateway/gateway';
import { lastingSlice } from '@/services/state/slice';
import { asking, lasting, send, watcher, withAnswer } from '@/services/state/tasks';

export type CartItem = {
  productId?: string | number;
  productType: string;
  productDetail?: Record<string, unknown>;
  priceMrp?: number;
  finalPrice?: number;
  [field: string]: unknown;
};
export type Cart = { items?: CartItem[]; userId?: string; discount?: number; [field: string]: unknown };

export const makeGetRequestForPlanSelectionSave = createAction<Cart>('ACTION_PLAN_SELECTION_SAVE_REQUEST');
export const handleGetResponseForPlanSelectionSave = createAction<unknown>(
  'ACTION_PLAN_SELECTION_SAVE_RESPONSE',
);
export const handleGetResponseErrorForPlanSelectionSave = createAction<unknown>(
  'ACTION_PLAN_SELECTION_SAVE_ERROR',
);
export const planSelectionSaveClear = createAction('ACTION_PLAN_SELECTION_SAVE_CLEAR');

type Saving = {
  isFetching: boolean;
  isError: boolean;
  response: any;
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

export const planSelectionSaveReducer = lastingSlice(saving, on => {
  on(makeGetRequestForPlanSelectionSave, { isFetching: true, error: null });
  on(handleGetResponseForPlanSelectionSave, response => ({ isFetching: false, response }));
  on(handleGetResponseErrorForPlanSelectionSave, error => ({ isFetching: false, isError: true, error }));
  on(planSelectionSaveClear, saving);
});

export const actionGetCartDataRequest = createAction<string>('ACTION_GET_CART_DATA_REQUEST');
export const actionGetCartDataResponse = createAction<Cart>('ACTION_GET_CART_DATA_RESPONSE');
export const actionGetCartDataError = createAction<unknown>('ACTION_GET_CART_DATA_ERROR');
export const actionGetCartDataClear = createAction('ACTION_GET_CART_DATA_CLEAR');

type CartData = { isFetching: boolean; cartResponse: Cart | null; error: unknown };
const cartData: CartData = { isFetching: false, cartResponse: null, error: null };

export const cartServiceReducer = lastingSlice(cartData, on => {
  on(actionGetCartDataRequest, { isFetching: true, error: null });
  on(actionGetCartDataResponse, cartResponse => ({ isFetching: false, cartResponse }));
  on(actionGetCartDataError, error => ({ isFetching: false, error }));
  on(actionGetCartDataClear, cartData);
});

const fetchCart = (userId: string) => record<Cart>(gateway.get(at('cart', GET_CART_DATA_API, userId)));

export const cartServiceWatcherSaga = watcher(
  lasting.latest(
    actionGetCartDataRequest,
    send(fetchCart, actionGetCartDataResponse, failure => actionGetCartDataError(errorBody(failure) ?? {})),
  ),
);

export const readCart = asking(actionGetCartDataRequest, actionGetCartDataResponse, actionGetCartDataError);

/** The catalogue of all products. */
export const planSelectionRequest = lasting.serverCall(
  (_nothing: void) => record<ProductCatalogue>(gateway.get(at('productcatalogCached', PLAN_SELECTION))),
  makeGetRequestForPlanSelection,
  handleGetResponseForPlanSelection,
  withAnswer(handleGetResponseErrorForPlanSelection),
);

/** The catalogue of the plans. */
export const planSelectionRequestV2 = lasting.serverCall(
  (_nothing: void) => record<PlanCatalogue>(gateway.get(at('productcatalogCached', PLAN_SELECTION_V2))),
  makeGetRequestForPlanSelectionV2,
  handleGetResponseForPlanSelectionV2,
  withAnswer(handleGetResponseErrorForPlanSelectionV2),
);

/** The catalogue of the partner apps. */
export const planOfferRequest = lasting.serverCall(
  (_nothing: void) =>
    record<BundleOfferCatalogue>(gateway.get(at('productcatalogCached', PLAN_BUNDLED_OFFER))),
  makeGetRequestForPlanOffer,
  handleGetResponseForPlanOffer,
  withAnswer(handleGetResponseErrorForPlanOffer),
);

// Saved twice, a cart is the same.
const saveCart = async (cart: Cart) =>
  (await gateway.post(at('cart', CART_ITEM), cart, { shouldReplayUnanswered: true })).data;

export const planSelectionSaveRequest = lasting.serverCall(
  saveCart,
  makeGetRequestForPlanSelectionSave,
  handleGetResponseForPlanSelectionSave,
  failure => handleGetResponseErrorForPlanSelectionSave(errorBody(failure) || 'error'),
);

const cartFunctions = {
  planSelectionRequest,
  planSelectionRequestV2,
  planOfferRequest,
  planSelectionSaveRequest,
};

export const useCart = () => cartFunctions;
