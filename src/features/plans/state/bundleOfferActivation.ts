import { createAction } from '@reduxjs/toolkit';
import { askingUsageIfLost, hasGrown } from '@/features/line/state/askUsage';
import { PLAN_DOWNGRADE_SAVE_API } from '@/services/endpoints';
import type { Reply } from '@/services/gateway/failure';
import { at, gateway } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, send } from '@/services/state/tasks';
import { whilePlanRuns, withDoubtOrAnswer } from './orderCalls';
import type { MyPlanOfferRequest, OrderAnswer } from './planPurchase';

type Answer = Reply<OrderAnswer>;

export const actionActivateBundleOffersRequest = createAction<MyPlanOfferRequest>(
  'ACTION_ACTIVATE_BUNDLE_OFFERS_REQUEST',
);
export const actionActivateBundleOffersResponse = createAction<Answer>(
  'ACTION_ACTIVATE_BUNDLE_OFFERS_RESPONSE',
);
export const actionActivateBundleOffersError = createAction<unknown>('ACTION_ACTIVATE_BUNDLE_OFFERS_ERROR');
export const actionActivateBundleOffersClear = createAction('ACTION_ACTIVATE_BUNDLE_OFFERS_CLEAR');

type Activation = {
  isActivatingOffers: boolean;
  isBundleOfferActivated: Answer | null;
  bundleOfferActivationError: unknown;
};
const initial: Activation = {
  isActivatingOffers: false,
  isBundleOfferActivated: null,
  bundleOfferActivationError: null,
};

/** The partner apps that come with a plan. */
export const activateBundleOfferReducer = slice(initial, on => {
  on(actionActivateBundleOffersRequest, {
    isActivatingOffers: true,
    isBundleOfferActivated: null,
    bundleOfferActivationError: null,
  });
  on(actionActivateBundleOffersResponse, isBundleOfferActivated => ({
    isActivatingOffers: false,
    isBundleOfferActivated,
    bundleOfferActivationError: null,
  }));
  on(actionActivateBundleOffersError, bundleOfferActivationError => ({
    isActivatingOffers: false,
    isBundleOfferActivated: null,
    bundleOfferActivationError,
  }));
  on(actionActivateBundleOffersClear, initial);
});

const postOffers = async (request: MyPlanOfferRequest): Promise<Answer> => {
  const { status, data } = await gateway.post(at('myplan', PLAN_DOWNGRADE_SAVE_API, request.msisdn), request);
  return { status, data: data as OrderAnswer };
};

const activateOffers = (request: MyPlanOfferRequest) =>
  whilePlanRuns(request.OfferRequestArray, request.msisdn, () =>
    askingUsageIfLost(postOffers(request), (before, after): Answer | false => {
      const active = request.OfferRequestArray.find(line => hasGrown(before, after, line.CatalogItemId));
      return active
        ? { status: 200, data: { status: { [String(active.CatalogItemId)]: 'SUCCESS' } } }
        : false;
    }),
  );

export const activateBundleOffersSaga = send(
  activateOffers,
  actionActivateBundleOffersResponse,
  withDoubtOrAnswer(actionActivateBundleOffersError, {}),
);

export const activateBundleOffers = asking(
  actionActivateBundleOffersRequest,
  actionActivateBundleOffersResponse,
  actionActivateBundleOffersError,
);
