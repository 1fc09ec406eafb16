import AsyncStorage from '@react-native-async-storage/async-storage';
import { createAction } from '@reduxjs/toolkit';
import { withProfile } from '@/features/profile/state/profileApi';
import {
  INVITE_FRIENDS_REFERRAL_STATISTICS,
  INVITE_FRIENDS_REQUEST_REFERRAL_CODE,
} from '@/services/endpoints';
import { at, gateway, record, withRows } from '@/services/gateway/gateway';
import { dispatchAction } from '@/services/state/handle';
import { answered } from '@/services/state/outcome';
import { slice } from '@/services/state/slice';
import { lasting, serverCall, watcher, withAnswer } from '@/services/state/tasks';

/** A friend who joined with the code. The picture is a PNG as Base64 text. */
export type Referral = {
  msisdn: string;
  userid: string;
  createdOn?: string;
  firstName?: string;
  image?: string;
};
export type ReferralStatistics = { creditEarn?: number; referralCode?: string; referredUsers?: Referral[] };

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
export const clearRequestForUserReferralStats = createAction('USER_REFERRAL_STATS_CLEAR');

type Statistics = { isLoading: boolean; response: ReferralStatistics | null; error: unknown };
const noStatistics: Statistics = { isLoading: false, response: null, error: null };

export const inviteFriendsStatisticsReducer = slice(noStatistics, on => {
  on(makeGetRequestForUserReferralStats, { isLoading: true, error: null });
  on(handleGetResponseForUserReferralStats, response => ({ isLoading: false, response, error: null }));
  on(handleGetResponseErrorForUserReferralStats, error => ({ isLoading: false, response: null, error }));
  on(clearRequestForUserReferralStats, noStatistics);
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

const removeUserCodeStatus = () => AsyncStorage.removeItem(STATUS_KEY).catch(() => {});

function* deletePromoCodeOnLogout() {
  removeUserCodeStatus();
}

export const inviteFriendsSaga = watcher(lasting.latest(deleteUserPromoCodeStatus, deletePromoCodeOnLogout));

const getReferralCode = serverCall(
  async (externalID?: string) => {
    const { data } = await gateway.get(at('promotion', INVITE_FRIENDS_REQUEST_REFERRAL_CODE, externalID));
    return String(data ?? '');
  },
  () => makeGetRequestForUserReferralCode(),
  handleGetResponseForUserReferralCode,
  withAnswer(handleGetResponseErrorForUserReferralCode),
);

export const requestReferralCode = async (externalID?: string) => {
  const code = await getReferralCode(externalID);
  if (code.is === 'answer' && code.answer.trim()) dispatchAction(setUserPromoCodeActiveStart());
  return code;
};

/** Where an outage has kept the profile away, it is read first. */
const readExternalID = async () => {
  const read = await withProfile(async ({ externalID }) => answered(externalID));
  if (read.is !== 'answer') throw new Error('No profile');
  return read.answer;
};

export const requestUserReferralStats = serverCall(
  async (externalID?: string) => {
    const id = externalID ?? (await readExternalID());
    const call = gateway.get(at('promotion', INVITE_FRIENDS_REFERRAL_STATISTICS, id));
    return withRows(await record<ReferralStatistics>(call), { referredUsers: ['userid'] });
  },
  makeGetRequestForUserReferralStats,
  handleGetResponseForUserReferralStats,
  withAnswer(handleGetResponseErrorForUserReferralStats),
);

/** Takes the stored status as its caller read it, and stores the new one where it differs. */
export const setPromoCodeActive = async (stored?: boolean | null) => {
  dispatchAction(setUserPromoCodeActiveStart());
  if (stored !== true) await setUserCodeStatus(true);
};

export const setPromoCodeInactive = async (stored?: boolean | null) => {
  dispatchAction(setUserPromoCodeInActiveStart());
  if (stored === true) await setUserCodeStatus(false);
};

export const useInviteFriends = () => ({
  requestReferralCode,
  requestUserReferralStats,
  setPromoCodeActive,
  setPromoCodeInactive,
});
