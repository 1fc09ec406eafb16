import { createAction } from '@reduxjs/toolkit';
import { getCurrentCombinationId } from '@/features/line/state/allowances';
import { askingUsageIfLost } from '@/features/line/state/askUsage';
import type { Reply } from '@/services/gateway/failure';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher } from '@/services/state/tasks';
import { actionActivateBundleOffersRequest, activateBundleOffersSaga } from './bundleOfferActivation';
import { checkingAfterFailure, putOrder, withDoubtOrAnswer } from './orderCalls';
import type { MyPlanOfferRequest, OrderAnswer } from './planPurchase';

export const planDownGradeSaveRequest = createAction<MyPlanOfferRequest>('ACTION_PLAN_DOWNGRADE_REQUEST');
const planDownGradeResponse = createAction<Reply<OrderAnswer>>('ACTION_PLAN_DOWNGRADE_RESPONSE');
const planDownGradeError = createAction<unknown>('ACTION_PLAN_DOWNGRADE_ERROR');
export const planDownGradeClearSaveRequest = createAction('ACTION_PLAN_DOWNGRADE_CLEAR_REQUEST');

type Downgrade = {
  isFetching: boolean;
  isError: boolean;
  response: Reply<OrderAnswer> | null;
  error: unknown;
};
const initial: Downgrade = { isFetching: false, isError: false, response: null, error: null };

/** A smaller plan for the rest of this month. A refusal is an error. */
export const planDowngradeSaveReducer = slice(initial, on => {
  on(planDownGradeSaveRequest, { isFetching: true, error: null });
  on(planDownGradeResponse, response => ({ isFetching: false, response }));
  on(planDownGradeError, error => ({ isFetching: false, isError: true, error }));
  on(planDownGradeClearSaveRequest, initial);
});

const orderDowngrade = (request: MyPlanOfferRequest) =>
  checkingAfterFailure(
    askingUsageIfLost(
      putOrder({ request, userId: request.msisdn }),
      (_, after) =>
        getCurrentCombinationId(after) === request.OfferRequestArray[0].Attr?.CombinationId && {
          status: 200,
          data: {},
        },
    ),
  );

export const planDowngradeSaveSaga = watcher(
  latest(
    planDownGradeSaveRequest,
    send(orderDowngrade, planDownGradeResponse, withDoubtOrAnswer(planDownGradeError, {})),
  ),
  latest(actionActivateBundleOffersRequest, activateBundleOffersSaga),
);

export const downgradePlan = asking(planDownGradeSaveRequest, planDownGradeResponse, planDownGradeError);
