import { createAction } from '@reduxjs/toolkit';
import type { PROMOTIONS_CATEGORY } from '@/services/constants/products';
import { API_RESPONSE_SUCCESS } from '@/services/constants/resultCodes';
import { PROMOTIONS_USAGE, VALIDATE_PROMO_CODE_API } from '@/services/endpoints';
import { at, gateway, record } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withFailure } from '@/services/state/tasks';

export type PromotionValidation = {
  eligible?: boolean;
  /** A referral code has the type "REFERRAL", a promo code any other. */
  couponDetails?: { type?: { name?: string } | null } | null;
};

type Typed = { userId: string; appliedCode: string };
type Usage = { userId: string; code: string; category: keyof typeof PROMOTIONS_CATEGORY };

export const promotionsValidateGetRequest = createAction<Typed>('PROMOTIONS_VALIDATE_GET_REQUEST');
const validateResponse = createAction<PromotionValidation>('PROMOTIONS_VALIDATE_GET_RESPONSE');
const validateError = createAction<unknown>('PROMOTIONS_VALIDATE_GET_ERROR');
export const promotionsValidateClearRequest = createAction('PROMOTIONS_VALIDATE_GET_CLEAR');

/** Books the use of a code, in spite of its name. */
export const promotionsGetRequest = createAction<Usage>('PROMOTIONS_USAGE_GET_REQUEST');
const usageResponse = createAction<unknown>('PROMOTIONS_USAGE_GET_RESPONSE');
const usageError = createAction<unknown>('PROMOTIONS_USAGE_GET_ERROR');

type Validation = {
  promotionValidateResponse: PromotionValidation | null;
  promotionValidateLoading: boolean;
  promotionValidateError: unknown;
};
const initial: Validation = {
  promotionValidateResponse: null,
  promotionValidateLoading: false,
  promotionValidateError: null,
};

export const promotionValidateReducer = slice(initial, on => {
  on(promotionsValidateGetRequest, { ...initial, promotionValidateLoading: true });
  on(validateResponse, answer => ({ promotionValidateLoading: false, promotionValidateResponse: answer }));
  on(validateError, error => ({ promotionValidateLoading: false, promotionValidateError: error }));
  on(promotionsValidateClearRequest, initial);
});

const only200 = { status: API_RESPONSE_SUCCESS };

const promotionsValidateAsyncCall = ({ userId, appliedCode }: Typed) =>
  record<PromotionValidation>(
    gateway.get(at('promotion', VALIDATE_PROMO_CODE_API, userId, appliedCode), only200),
  );

const promotionsAsyncCall = async ({ userId, code, category }: Usage) =>
  (await gateway.post(at('promotions', PROMOTIONS_USAGE, userId, code, category), undefined, only200)).data;

const promotionsValidateWorker = send(
  promotionsValidateAsyncCall,
  validateResponse,
  withFailure(validateError),
);
const promotionsUsageWorker = send(promotionsAsyncCall, usageResponse, withFailure(usageError));

export const promotionsUsageWatcher = watcher(
  latest(promotionsValidateGetRequest, promotionsValidateWorker),
  latest(promotionsGetRequest, promotionsUsageWorker),
);

export const validateCode = asking(promotionsValidateGetRequest, validateResponse, validateError);
