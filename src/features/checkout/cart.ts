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
import { getAbsoluteApiUrl, MICROSERVICES_ENUM } from '@/services/environment';
import { encodeText } from '@/services/format/encodeText';
import { formate } from '@/services/format/formate';
import { errorBody } from '@/services/gateway/failure';
import { config, httpClient } from '@/services/gateway/httpClient';
import { lastingSlice } from '@/services/state/slice';
import { latest, send, serverCall, watcher, withAnswer } from '@/services/state/tasks';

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

const fetchCart = async (userId: string) => {
  const path = formate(GET_CART_DATA_API, encodeText(userId));
  const { data } = await httpClient.get<Cart>(getAbsoluteApiUrl(MICROSERVICES_ENUM.cart, path), config);
  return data;
};

export const cartServiceWatcherSaga = watcher(
  latest(
    actionGetCartDataRequest,
    send(fetchCart, actionGetCartDataResponse, failure => actionGetCartDataError(errorBody(failure) ?? {})),
  ),
);

const fetchCatalogue =
  <Answer>(path: string) =>
  async (_nothing: void) => {
    const { data } = await httpClient.get<Answer>(
      getAbsoluteApiUrl(MICROSERVICES_ENUM.productcatalogCached, path),
    );
    return data;
  };

const saveCart = async (cart: Cart) => {
  const { data } = await httpClient.post(getAbsoluteApiUrl(MICROSERVICES_ENUM.cart, CART_ITEM), cart, config);
  return data;
};

const cartFunctions = {
  planSelectionRequest: serverCall(
    fetchCatalogue<ProductCatalogue>(PLAN_SELECTION),
    makeGetRequestForPlanSelection,
    handleGetResponseForPlanSelection,
    withAnswer(handleGetResponseErrorForPlanSelection),
  ),
  planSelectionRequestV2: serverCall(
    fetchCatalogue<PlanCatalogue>(PLAN_SELECTION_V2),
    makeGetRequestForPlanSelectionV2,
    handleGetResponseForPlanSelectionV2,
    withAnswer(handleGetResponseErrorForPlanSelectionV2),
  ),
  planOfferRequest: serverCall(
    fetchCatalogue<BundleOfferCatalogue>(PLAN_BUNDLED_OFFER),
    makeGetRequestForPlanOffer,
    handleGetResponseForPlanOffer,
    withAnswer(handleGetResponseErrorForPlanOffer),
  ),
  planSelectionSaveRequest: serverCall(
    saveCart,
    makeGetRequestForPlanSelectionSave,
    handleGetResponseForPlanSelectionSave,
    failure => handleGetResponseErrorForPlanSelectionSave(errorBody(failure) || 'error'),
  ),
};

/** The cart's server calls for screens: each completes after its result action and never fails. */
export const useCart = () => cartFunctions;
