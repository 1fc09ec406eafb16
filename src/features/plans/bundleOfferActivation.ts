import { createAction } from '@reduxjs/toolkit';
import type { AxiosResponse } from 'axios';
import { PLAN_DOWNGRADE_SAVE_API } from '@/services/endpoints';
import { getAbsoluteApiUrl, MICROSERVICES_ENUM } from '@/services/environment';
import { encodeText } from '@/services/format/encodeText';
import { formate } from '@/services/format/formate';
import type { HttpFailure } from '@/services/gateway/failure';
import { config, httpClient } from '@/services/gateway/httpClient';
import { slice } from '@/services/state/slice';
import { latest, send, watcher } from '@/services/state/tasks';
import type { MyPlanOfferRequest, OrderAnswer } from './planPurchase';

type Answer = Pick<AxiosResponse<OrderAnswer>, 'status' | 'data'>;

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

const activateOffers = async (request: MyPlanOfferRequest): Promise<Answer> => {
  const path = formate(PLAN_DOWNGRADE_SAVE_API, encodeText(request.msisdn));
  const { status, data } = await httpClient.post<OrderAnswer>(
    getAbsoluteApiUrl(MICROSERVICES_ENUM.myplan, path),
    request,
    { ...config, shouldReplayUnanswered: false },
  );
  return { status, data };
};

export const planDowngradeSaveSaga = watcher(
  latest(
    actionActivateBundleOffersRequest,
    send(activateOffers, actionActivateBundleOffersResponse, failure =>
      actionActivateBundleOffersError((failure as HttpFailure).response ?? {}),
    ),
  ),
);
