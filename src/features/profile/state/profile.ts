import { createAction } from '@reduxjs/toolkit';
import type { DeliveryTrigger } from '@/features/delivery/state/records';
import { nextMonthPlanResponse } from '@/features/plans/state/nextMonth';
import type { KycRecord } from '@/features/portIn/state/kyc';
import type { ProfileImage } from '@/services/endpoints';
import { getState } from '@/services/state/handle';
import { slice } from '@/services/state/slice';
import { profileImageResponse, pseudoResponse } from './avatar';
import type { Alerts } from './notificationSettings';
import type { UserDetails } from './userDetails';

/** What the back end knows of the signed-in subscriber: the union of three answers. */
export type UserProfile = UserDetails &
  ProfileImage & {
    userId?: string;
    iamUserId?: string;
    appRegistrationId?: string;
    languageCode?: string;
    firstName?: string;
    name2?: string;
    name3?: string;
    lastName?: string;
    displayName?: string;
    dob?: string;
    externalID?: string;
    autoRenewal?: boolean;
    notification?: Partial<Alerts> | null;
    kycDTO?: KycRecord | null;
    deliveryDetailsDTO?: DeliveryTrigger | null;
    order?: { orderNumber?: string } | null;
  };
export type RewardEligibility = { isEligible?: boolean };

export const getProfileAction = createAction('ACTION_PROFILE_REQUEST');
export const getProfileResponseAction = createAction<UserProfile>('ACTION_PROFILE_RESPONSE');
export const getProfileErrorAction = createAction<unknown>('ACTION_PROFILE_ERROR');
export const actionClearProfileReducer = createAction('ACTION_PROFILE_CLEAR_REDUCER');
export const actionGetUserRewardAction = createAction('ACTION_USER_REWARD_STATUS');
export const actionGetUserRewardResponseAction = createAction<RewardEligibility>(
  'ACTION_USER_REWARD_STATUS_RESPONSE',
);
export const actionGetUserRewardErrorAction = createAction<unknown>('ACTION_USER_REWARD_STATUS_ERROR');

type Profile = {
  isFetching: boolean;
  profile: UserProfile | null;
  userReward: RewardEligibility | null;
  error: unknown;
  userAvatarImage: string | null;
};

const initial: Profile = {
  isFetching: false,
  profile: null,
  userReward: null,
  error: null,
  userAvatarImage: null,
};

/** Stored on the device, so that a restarted app shows the last record at once. */
export const profileReducer = slice(initial, on => {
  on(getProfileAction, { isFetching: true, error: null });
  on(getProfileResponseAction, profile => ({ isFetching: false, profile }));
  on(getProfileErrorAction, error => ({ isFetching: false, error }));
  on(actionGetUserRewardResponseAction, userReward => ({ userReward }));
  on(profileImageResponse, ({ imageId, imageType, userAvatarImage }, { profile }) => ({
    profile: { ...profile, imageId, imageType },
    userAvatarImage,
  }));
  on(pseudoResponse, ({ displayName }, { profile }) => ({ profile: { ...profile, displayName } }));
  on(nextMonthPlanResponse, (answer, { profile }) =>
    Array.isArray(answer) && answer.length === 2 ? { profile: { ...profile, ...answer[1] } } : {},
  );
  on(actionClearProfileReducer, initial);
});

export const getOwnNumber = () => getState().profileReducer.profile?.phoneNo;
