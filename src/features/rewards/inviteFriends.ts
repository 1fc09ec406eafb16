import AsyncStorage from '@react-native-async-storage/async-storage';
import { createAction } from '@reduxjs/toolkit';
import {
  INVITE_FRIENDS_REFERRAL_STATISTICS,
  INVITE_FRIENDS_REQUEST_REFERRAL_CODE,
} from '@/services/endpoints';
import { getAbsoluteApiUrl, MICROSERVICES_ENUM } from '@/services/environment';
import { encodeText } from '@/services/format/encodeText';
import { formate } from '@/services/format/formate';
import { httpClient } from '@/services/gateway/httpClient';
import { dispatchAction } from '@/services/state/handle';
import { slice } from '@/services/state/slice';
import { latest, serverCall, watcher, withAnswer } from '@/services/state/tasks';

export type ReferralStatistics = {
  creditEarn?: number;
  referralCode?: string;
  referredUsers?: { msisdn: string; userid: string; createdOn: string; firstName?: string; image?: string }[];
};

export const setUserPromoCodeActiveStart = createAction('SET_USER_PROMO_CODE_ACTIVE');
export const setUserPromoCodeInActiveStart = createAction('SET_USER_PROMO_CODE_INACTIVE');
export const deleteUserPromoCodeStatus = createAction('DELETE_USER_PROMO_CODE_STATUS');

export const makeGetRequestForUserReferralCode = createAction('USER_REFERRAL_CODE_REQUEST');
export const handleGetResponseForUserReferralCode = createAction<string>('USER_REFERRAL_CODE_RESPONSE');
export const handleGetResponseErrorForUserReferralCode = createAction<unknown>('USER_REFERRAL_CODE_ERROR');
export const makeGetRequestForUserReferralCodeClearReducer = createAction('USER_REFERRAL_CODE_CLEAR_REDUCER');

type ReferralCode = {
  status: boolean;
  isFetchingReferralCodeRequest: boolean;
  referralCodeRequestResponse: string | null;
  referralCodeRequestError: unknown;
};
const noCode: ReferralCode = {
  status: false,
  isFetchingReferralCodeRequest: false,
  referralCodeRequestResponse: null,
  referralCodeRequestError: null,
};

export const inviteFriendsReducer = slice(noCode, on => {
  on(setUserPromoCodeActiveStart, { status: true });
  on(setUserPromoCodeInActiveStart, { status: false });
  on(deleteUserPromoCodeStatus, noCode);
  on(makeGetRequestForUserReferralCodeClearReducer, noCode);
  on(makeGetRequestForUserReferralCode, {
    isFetchingReferralCodeRequest: true,
    referralCodeRequestResponse: null,
    referralCodeRequestError: null,
  });
  on(handleGetResponseForUserReferralCode, referralCodeRequestResponse => ({
    isFetchingReferralCodeRequest: false,
    referralCodeRequestResponse,
    referralCodeRequestError: null,
  }));
  on(handleGetResponseErrorForUserReferralCode, referralCodeRequestError => ({
    isFetchingReferralCodeRequest: false,
    referralCodeRequestResponse: null,
    referralCodeRequestError,
  }));
});

export const makeGetRequestForUserReferralStats = createAction<string | undefined>(
  'USER_REFERRAL_STATS_REQUEST',
);
export const handleGetResponseForUserReferralStats = createAction<ReferralStatistics>(
  'USER_REFERRAL_STATS_RESPONSE',
);
export const handleGetResponseErrorForUserReferralStats = createAction<unknown>('USER_REFERRAL_STATS_ERROR');

type Statistics = { isLoading: boolean; response: ReferralStatistics | null; error: unknown };
const noStatistics: Statistics = { isLoading: false, response: null, error: null };

export const inviteFriendsStatisticsReducer = slice(noStatistics, on => {
  on(makeGetRequestForUserReferralStats, { isLoading: true });
  on(handleGetResponseForUserReferralStats, response => ({ isLoading: false, response, error: null }));
  on(handleGetResponseErrorForUserReferralStats, error => ({ isLoading: false, response: null, error }));
});

const STATUS_KEY = 'user_promo_code';

/** Whether the subscriber's code is active: undefined while nothing is stored, null when it can't be read. */
export const getUserCodeStatus = async (): Promise<boolean | null | undefined> => {
  try {
    const stored = await AsyncStorage.getItem(STATUS_KEY);
    return stored ? JSON.parse(stored) : undefined;
  } catch {
    return null;
  }
};

const setUserCodeStatus = (isActive: boolean) =>
  AsyncStorage.setItem(STATUS_KEY, JSON.stringify(isActive)).catch(() => {});

export const inviteFriendsSaga = watcher(
  latest(deleteUserPromoCodeStatus, function* () {
    AsyncStorage.removeItem(STATUS_KEY).catch(() => {});
  }),
);

const ask = async <Answer>(path: string, externalID?: string) => {
  const address = getAbsoluteApiUrl(MICROSERVICES_ENUM.promotion, formate(path, encodeText(externalID)));
  const { data } = await httpClient.get<Answer>(address);
  return data;
};

const requestReferralCode = async (externalID?: string) => {
  dispatchAction(makeGetRequestForUserReferralCode());
  try {
    const code = await ask<string>(INVITE_FRIENDS_REQUEST_REFERRAL_CODE, externalID);
    dispatchAction(handleGetResponseForUserReferralCode(code));
    if (typeof code === 'string' && code.trim()) dispatchAction(setUserPromoCodeActiveStart());
  } catch (failure) {
    dispatchAction(withAnswer(handleGetResponseErrorForUserReferralCode)(failure));
  }
};

const inviteFriends = {
  requestReferralCode,
  requestUserReferralStats: serverCall(
    (externalID: string | undefined) =>
      ask<ReferralStatistics>(INVITE_FRIENDS_REFERRAL_STATISTICS, externalID),
    makeGetRequestForUserReferralStats,
    handleGetResponseForUserReferralStats,
    withAnswer(handleGetResponseErrorForUserReferralStats),
  ),
  /** Each takes the stored status as its caller read it, and stores the new one where it differs. */
  setPromoCodeActive: async (stored?: boolean | null) => {
    dispatchAction(setUserPromoCodeActiveStart());
    if (stored !== true) await setUserCodeStatus(true);
  },
  setPromoCodeInactive: async (stored?: boolean | null) => {
    dispatchAction(setUserPromoCodeInActiveStart());
    if (stored === true) await setUserCodeStatus(false);
  },
};

/** The invite-friends server calls for screens; none of them fails. */
export const useInviteFriends = () => inviteFriends;
