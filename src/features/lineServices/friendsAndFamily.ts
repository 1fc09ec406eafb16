import { createAction } from '@reduxjs/toolkit';
import {
  getOnboardingAddonList,
  onboardingAddonError,
  onboardingAddonResponse,
  type FriendsFamilyAddon,
} from '@/features/numberChoice/onboardingAddon';
import { FRIENDS_AND_FAMILY_ADDON_EXTERNAL_ID } from '@/services/constants/products';
import { GET_CUG_MEMBERS_URL, GET_CUG_STATUS_URL, ONBOARDING_ADDON_LIST_URL } from '@/services/endpoints';
import { getAbsoluteApiUrl, MICROSERVICES_ENUM } from '@/services/environment';
import { formate } from '@/services/format/formate';
import { namedFailure } from '@/services/gateway/failure';
import { httpClient } from '@/services/gateway/httpClient';
import { dispatchAction } from '@/services/state/handle';
import { lastingSlice } from '@/services/state/slice';
import { serverCall } from '@/services/state/tasks';

export type CugStatus = {
  /** The line has the add-on. */
  active: boolean;
  /** How often the list may still change before the plan ends. */
  availableTokens: number;
};
export type CugMember = {
  /** Ten digits, without the leading 0. */
  msisdn: string;
  name: string;
  status?: string;
  image?: string;
  avatarId?: string;
};

const allDataRequest = createAction('ACTION_CUG_GET_ALL_DATA_REQUEST');
const allDataFinished = createAction('ACTION_CUG_GET_ALL_DATA_FINISHED');
export const clearCugData = createAction('ACTION_CUG_GET_ALL_DATA_CLEAR');
const statusRequest = createAction('ACTION_CUG_STATUS_REQUEST');
const statusResponse = createAction<CugStatus>('ACTION_GET_CUG_STATUS_RESPONSE');
const statusError = createAction<string>('ACTION_CUG_STATUS_ERROR');
const membersRequest = createAction('ACTION_CUG_GET_MEMBERS_REQUEST');
const membersResponse = createAction<{ memberList: CugMember[] }>('ACTION_CUG_GET_MEMBERS_RESPONSE');
const membersError = createAction<string>('ACTION_CUG_GET_MEMBERS_ERROR');
export const setShowCUGWelcomeModalInTheFuture = createAction<boolean>('ACTION_CUG_SET_SHOW_WELCOME_MODAL');
export const setAddFriendsModalCount = createAction<number>('ACTION_CUG_SET_ADD_FRIENDS_MODAL_COUNT');
export const setPromoModalCount = createAction<number>('ACTION_CUG_SET_PROMO_MODAL_COUNT');
export const clearCugStore = createAction('ACTION_CUG_CLEAR_STORE');

type Cug = {
  isAllFetching: boolean;
  isStatusFetching: boolean;
  /** Null until it was read: a group that is not active has a status too. */
  status: CugStatus | null;
  memberList: CugMember[];
  statusError: string | null;
  membersError: string | null;
  /** The settings may still show their welcome. */
  firstTimeOpened: boolean;
  /** How often the home screen's two sheets were dismissed. */
  addFriendsPopupClosedCount: number;
  promoModalClosedCount: number;
};

const noData = { status: null, memberList: [], statusError: null, membersError: null };
const initial: Cug = {
  isAllFetching: false,
  isStatusFetching: false,
  ...noData,
  firstTimeOpened: true,
  addFriendsPopupClosedCount: 0,
  promoModalClosedCount: 0,
};

/** The friends-and-family group. Of it the welcome and the two counts are stored on the device. */
export const cugReducer = lastingSlice(initial, on => {
  on(allDataRequest, { isAllFetching: true, isStatusFetching: true, statusError: null, membersError: null });
  on(allDataFinished, { isAllFetching: false });
  on(clearCugData, noData);
  on(statusRequest, { isStatusFetching: true });
  on(statusResponse, status => ({ isStatusFetching: false, statusError: null, status }));
  on(statusError, message => ({ isStatusFetching: false, statusError: message, status: null }));
  on(membersRequest, { membersError: null });
  on(membersResponse, ({ memberList }, { firstTimeOpened }) => ({
    membersError: null,
    memberList,
    firstTimeOpened: firstTimeOpened && !memberList.length,
  }));
  on(membersError, message => ({ memberList: [], membersError: message }));
  on(setShowCUGWelcomeModalInTheFuture, firstTimeOpened => ({ firstTimeOpened }));
  on(setAddFriendsModalCount, addFriendsPopupClosedCount => ({ addFriendsPopupClosedCount }));
  on(setPromoModalCount, promoModalClosedCount => ({ promoModalClosedCount }));
  on(clearCugStore, initial);
});

const fetchGroup = async <Answer>(path: string) =>
  (await httpClient.get<Answer>(getAbsoluteApiUrl(MICROSERVICES_ENUM.myplan, path))).data;

const fetchMembers = async () => {
  const { members } = await fetchGroup<{ members?: CugMember[] }>(GET_CUG_MEMBERS_URL);
  if (!members) throw new Error('No members');
  return { memberList: members };
};

const messageOf = (failure: unknown) => (namedFailure(failure) as Error).message;

const getCUGStatusRequest = serverCall(
  (_nothing: void) => fetchGroup<CugStatus>(GET_CUG_STATUS_URL),
  statusRequest,
  statusResponse,
  failure => statusError(messageOf(failure)),
);
const getCUGMembersRequest = serverCall(
  (_nothing: void) => fetchMembers(),
  membersRequest,
  membersResponse,
  failure => membersError(messageOf(failure)),
);

const getAllCUGDataRequest = async () => {
  dispatchAction(allDataRequest());
  await getCUGStatusRequest();
  await getCUGMembersRequest();
  dispatchAction(allDataFinished());
};

const fetchFriendsFamilyAddon = async (_nothing: void) => {
  const path = formate(ONBOARDING_ADDON_LIST_URL, FRIENDS_AND_FAMILY_ADDON_EXTERNAL_ID);
  const { data } = await httpClient.get<{ addons?: FriendsFamilyAddon[] }>(
    getAbsoluteApiUrl(MICROSERVICES_ENUM.productcatalogCached, path),
  );
  return data.addons?.find(
    ({ externalId, offerDisplay }) =>
      externalId === FRIENDS_AND_FAMILY_ADDON_EXTERNAL_ID && offerDisplay === true,
  );
};

const cugApi = {
  getCUGStatusRequest,
  getCUGMembersRequest,
  getAllCUGDataRequest,
  /** Fetches the add-on that newcomers are offered: nothing, while the catalogue does not show it. */
  getOnboardingCugAddonRequest: serverCall(
    fetchFriendsFamilyAddon,
    getOnboardingAddonList,
    onboardingAddonResponse,
    onboardingAddonError,
  ),
};

/** The friends-and-family server calls, for screens. None of them fails. */
export const useCugApi = () => cugApi;
