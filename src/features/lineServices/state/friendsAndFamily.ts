import { createAction } from '@reduxjs/toolkit';
import type { ProductCatalogueItem } from '@/features/catalogue/state/catalogue';
import { getOnboardingCugAddonRequest } from '@/features/numberChoice/state/onboardingAddon';
import { FRIENDS_AND_FAMILY_ADDON_EXTERNAL_ID } from '@/services/constants/products';
import {
  CHECK_TAZU_MEMBERSHIP_URL,
  CONFIRM_CUG_MEMBERS_URL,
  INVITE_NON_TAZU_MEMBER,
  GET_CUG_MEMBERS_URL,
  GET_CUG_STATUS_URL,
} from '@/services/endpoints';
import { namedFailure } from '@/services/gateway/failure';
import { at, gateway, record, rows, withNumbers } from '@/services/gateway/gateway';
import { dispatchAction } from '@/services/state/handle';
import { slice } from '@/services/state/slice';
import { attempt, serverCall, withFailure } from '@/services/state/tasks';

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
  /** Base64. */
  image?: string;
  avatarId?: string;
  /** Added on this device, and not confirmed yet. */
  isLocal?: boolean;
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
const confirmRequest = createAction('ACTION_CUG_CONFIRM_MEMBERS_REQUEST');
const confirmResponse = createAction<{ memberList: CugMember[]; status: CugStatus }>(
  'ACTION_CUG_CONFIRM_MEMBERS_RESPONSE',
);
const confirmError = createAction<string>('ACTION_CUG_CONFIRM_MEMBERS_ERROR');
const inviteRequest = createAction('ACTION_CUG_INVITE_MEMBER_REQUEST');
const inviteSucceeded = createAction('ACTION_CUG_INVITE_MEMBER_SUCCEEDED');
const inviteError = createAction<unknown>('ACTION_CUG_INVITE_MEMBER_ERROR');
export const clearMemberInvitation = createAction('ACTION_CUG_INVITE_MEMBER_CLEAR');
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
  confirmSucceeded: boolean;
  isInvitingMember: boolean;
  invitingSucceeded: boolean;
  invitingError: unknown;
  /** The settings may still show their welcome. */
  firstTimeOpened: boolean;
  /** How often the home screen's two sheets were dismissed. */
  addFriendsPopupClosedCount: number;
  promoModalClosedCount: number;
};

const noData = { status: null, memberList: [], statusError: null, membersError: null };
const noInvitation = { isInvitingMember: false, invitingSucceeded: false, invitingError: null };
const initial: Cug = {
  isAllFetching: false,
  isStatusFetching: false,
  ...noData,
  confirmSucceeded: false,
  ...noInvitation,
  firstTimeOpened: true,
  addFriendsPopupClosedCount: 0,
  promoModalClosedCount: 0,
};

/** The friends-and-family group. Of it the welcome and the two counts are stored on the device. */
export const cugReducer = slice(initial, on => {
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
  on(confirmRequest, { isAllFetching: true, confirmSucceeded: false, membersError: null });
  on(confirmResponse, confirmed => ({
    ...confirmed,
    isAllFetching: false,
    membersError: null,
    confirmSucceeded: true,
    firstTimeOpened: false,
  }));
  on(confirmError, message => ({ isAllFetching: false, confirmSucceeded: false, membersError: message }));
  on(inviteRequest, { ...noInvitation, isInvitingMember: true });
  on(inviteSucceeded, { ...noInvitation, invitingSucceeded: true });
  on(inviteError, invitingError => ({ ...noInvitation, invitingError }));
  on(clearMemberInvitation, noInvitation);
  on(setShowCUGWelcomeModalInTheFuture, firstTimeOpened => ({ firstTimeOpened }));
  on(setAddFriendsModalCount, addFriendsPopupClosedCount => ({ addFriendsPopupClosedCount }));
  on(setPromoModalCount, promoModalClosedCount => ({ promoModalClosedCount }));
  on(clearCugStore, initial);
});

/** Whether the catalogue shows the add-on. */
export const isOnOffer = (catalogue: readonly ProductCatalogueItem[]) =>
  catalogue.some(
    ({ ExternalId, MetadataList }) =>
      ExternalId === FRIENDS_AND_FAMILY_ADDON_EXTERNAL_ID &&
      MetadataList?.some(({ Name, Value }) => Name === 'OfferDisplay' && Value === 'Yes'),
  );

const fetchStatus = async (_nothing: void) =>
  withNumbers(await record<CugStatus>(gateway.get(at('myplan', GET_CUG_STATUS_URL))), 'availableTokens');

type Members = { members?: unknown };

const fetchMembers = async (_nothing: void) => {
  const { members } = await record<Members>(gateway.get(at('myplan', GET_CUG_MEMBERS_URL)));
  // Null is a group without friends. An answer that does not name them is another one.
  if (members === undefined) throw new Error('No members');
  return { memberList: rows<CugMember>(members, 'msisdn') };
};

const messageOf = (failure: unknown) => (namedFailure(failure) as Error).message;

export const getCUGStatusRequest = serverCall(fetchStatus, statusRequest, statusResponse, failure =>
  statusError(messageOf(failure)),
);

export const getCUGMembersRequest = serverCall(fetchMembers, membersRequest, membersResponse, failure =>
  membersError(messageOf(failure)),
);

/** The status, then the members. The outcome is an error when either of them failed. */
export const getAllCUGDataRequest = async () => {
  dispatchAction(allDataRequest());
  const status = await getCUGStatusRequest();
  if (status.is === 'void') return status;
  const members = await getCUGMembersRequest();
  dispatchAction(allDataFinished());
  return status.is === 'error' ? status : members;
};

const saveMembers = async (memberMsisdns: string[]) => {
  const address = at('myplan', CONFIRM_CUG_MEMBERS_URL);
  const { members } = await record<Members>(gateway.put(address, { memberMsisdns }));
  // The next confirmation sends the whole list again, so it must never begin with an empty one by mistake.
  const held = members ? { memberList: rows<CugMember>(members, 'msisdn') } : await fetchMembers();
  return { ...held, status: await fetchStatus() };
};

/** Replaces the whole list, and reads the tokens that this has left. */
export const confirmCUGMembersRequest = serverCall(
  saveMembers,
  () => confirmRequest(),
  confirmResponse,
  failure => confirmError(messageOf(failure)),
);

export const inviteMemberRequest = serverCall(
  (inviteeIdentifier: string) => gateway.post(at('user', INVITE_NON_TAZU_MEMBER), { inviteeIdentifier }),
  () => inviteRequest(),
  () => inviteSucceeded(),
  withFailure(inviteError),
);

export const isFriendTazuMemberHttpCall = attempt((msisdn: string) =>
  record<{ tazuMember?: boolean }>(
    gateway.post(at('user', CHECK_TAZU_MEMBERSHIP_URL), { msisdn }, { shouldReplayUnanswered: true }),
  ),
);

const cugApi = {
  getCUGStatusRequest,
  getCUGMembersRequest,
  getAllCUGDataRequest,
  confirmCUGMembersRequest,
  inviteMemberRequest,
  isFriendTazuMemberHttpCall,
  getOnboardingCugAddonRequest,
};

export const useCugApi = () => cugApi;
