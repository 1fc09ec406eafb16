import { createAction } from '@reduxjs/toolkit';
import { call, put } from 'redux-saga/effects';
import { COUPON_COUNT, VEDIZ_ARUVUR_ELIGIBILITY } from '@/services/endpoints';
import { encodeText } from '@/services/format/encodeText';
import { namedFailure } from '@/services/gateway/failure';
import { at, gateway, record, verbatim } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, latest, watcher } from '@/services/state/tasks';

type Wish = { userId?: string; digitalPromotion: string; CatalogItemIds: (number | string)[] };

export type Eligibility = {
  eligible?: boolean;
  promotionUsage?: { maxUsagePerPlanCycle?: number; currentUsageForPlanCycle?: number } | null;
};

export const getVedizAruvurEligibility = createAction<Wish>('ACTION_GET_VEDIZ_ARUVUR_ELIGIBILITY');
const eligibilityResponse = createAction<Eligibility>('ACTION_GET_VEDIZ_ARUVUR_ELIGIBILITY_RESPONSE');
const eligibilityFailure = createAction<unknown>('ACTION_GET_VEDIZ_ARUVUR_ELIGIBILITY_ERROR');
const setCouponMissing = createAction<boolean>('ACTION_SET_VEDIZ_ARUVUR_COUPON_MISSING');
export const clearCinemaEligibilityResponse = createAction('ACTION_GET_VEDIZ_ARUVUR_ELIGIBILITY_CLEAR');

type Check = {
  vedizAruvurEligibilityResponse: Eligibility | null;
  eligibilityLoader: boolean;
  eligibilityError: unknown;
  couponMissing: boolean;
};
const initial: Check = {
  vedizAruvurEligibilityResponse: null,
  eligibilityLoader: false,
  eligibilityError: null,
  couponMissing: false,
};

/** Whether cinema tickets may be bought. */
export const vedizAruvurEligibilityReducer = slice(initial, on => {
  on(getVedizAruvurEligibility, { eligibilityLoader: true });
  on(eligibilityResponse, answer => ({ eligibilityLoader: false, vedizAruvurEligibilityResponse: answer }));
  on(eligibilityFailure, eligibilityError => ({ eligibilityLoader: false, eligibilityError }));
  on(setCouponMissing, couponMissing => ({ couponMissing }));
  on(clearCinemaEligibilityResponse, initial);
});

type Coupons = { assignedCouponCount?: number; availableCouponCount?: number };

/** All offers draw on one stock, so the newest count of it holds. */
const areCouponsMissing = async ({ CatalogItemIds }: Wish) => {
  let needed = 0;
  let available = 0;
  for (const id of CatalogItemIds) {
    const coupons = await record<Coupons>(gateway.get(at('promotion', COUPON_COUNT, id)));
    needed += Number(coupons.assignedCouponCount ?? 0);
    available = Number(coupons.availableCouponCount ?? 0);
  }
  return needed > available;
};

const fetchEligibility = ({ userId, digitalPromotion, CatalogItemIds }: Wish) => {
  const ids = verbatim(CatalogItemIds.map(encodeText).join(','));
  return record<Eligibility>(
    gateway.get(at('promotion', VEDIZ_ARUVUR_ELIGIBILITY, userId, digitalPromotion, ids)),
  );
};

const NO_COUPONS = 'Not enough coupons available';

export const isSoldOut = (failure: unknown) => failure instanceof Error && failure.message === NO_COUPONS;

function* checkVedizAruvurPurchaseEligibility({ payload }: { payload: Wish }): Generator {
  try {
    if (yield call(areCouponsMissing, payload)) {
      yield put(setCouponMissing(true));
      throw new Error(NO_COUPONS);
    }
    yield put(eligibilityResponse((yield call(fetchEligibility, payload)) as Eligibility));
  } catch (failure) {
    yield put(eligibilityFailure(namedFailure(failure)));
  }
}

export const cinemaWatcher = watcher(latest(getVedizAruvurEligibility, checkVedizAruvurPurchaseEligibility));

export const checkCinemaEligibility = asking(
  getVedizAruvurEligibility,
  eligibilityResponse,
  eligibilityFailure,
);
