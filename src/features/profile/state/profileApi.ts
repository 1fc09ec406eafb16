import { readDelivery } from '@/features/delivery/state/records';
import { changeLocale, getLocaleInitials, languages } from '@/i18n/locale';
import { GET_USER_DETAILS, PROFILE, USER_ALL_DETAILS, VOUCHER_ELIGIBILITY } from '@/services/endpoints';
import { at, gateway, record, withTexts } from '@/services/gateway/gateway';
import { dispatchAction, getState } from '@/services/state/handle';
import { failed, type Outcome } from '@/services/state/outcome';
import { rememberUser } from '@/services/state/signOut';
import { lasting, serverCall, withFailure } from '@/services/state/tasks';
import { actionPreferredLanguageRequest } from './preferredLanguage';
import {
  actionGetUserRewardAction,
  actionGetUserRewardErrorAction,
  actionGetUserRewardResponseAction,
  getProfileAction,
  getProfileErrorAction,
  getProfileResponseAction,
  type RewardEligibility,
  type UserProfile,
} from './profile';
import { getEmailFromToken } from './token';
import {
  actionGetOnlyUserDetailsOnboardingError,
  actionGetOnlyUserDetailsOnboardingRequest,
  actionGetOnlyUserDetailsOnboardingResponse,
  type UserDetails,
} from './userDetails';

const fetchOnboardingDetails = ({ emailId, phoneNo, user }: UserDetails) =>
  record<UserProfile>(
    gateway.post(
      at('onboarding', USER_ALL_DETAILS),
      { email: emailId, msisdn: phoneNo && String(phoneNo), userId: user },
      { shouldReplayUnanswered: true },
    ),
  );

/** The language stored on the server wins, where there is one. */
const syncLanguage = ({ languageCode, emailId }: UserProfile) => {
  const current = getLocaleInitials();
  const isKnown = Boolean(languageCode && languageCode in languages);
  if (isKnown && languageCode !== current) changeLocale(languageCode!);
  if (!isKnown && emailId) {
    dispatchAction(actionPreferredLanguageRequest({ userId: emailId, languageCode: current }));
  }
};

const isEmpty = (answer: unknown) => !answer || !Object.keys(answer).length;

/** The numbers of line and order may come as numbers; everybody reads and sends them as texts. */
const withTextNumbers = ({ order, deliveryDetailsDTO: delivery, ...profile }: UserProfile): UserProfile => ({
  ...withTexts(profile, 'phoneNo'),
  order: order && withTexts(order, 'orderNumber'),
  deliveryDetailsDTO: delivery && readDelivery(delivery),
});

const fetchProfile = async (_nothing: void): Promise<UserProfile> => {
  const isSameUser = rememberUser();
  const email = await getEmailFromToken();
  const readOwn = async () => {
    const profile = await record<UserProfile>(gateway.get(at('user', PROFILE, email)));
    if (isEmpty(profile) || !isSameUser()) throw new Error('No profile');
    syncLanguage(profile);
    return profile;
  };
  const [profile, { data }] = await Promise.all([
    readOwn(),
    gateway.get(at('user', GET_USER_DETAILS, email)),
  ]);
  // An account may have no details, and then has no record of its onboarding either.
  const details = data as UserDetails;
  if (isEmpty(details) || !isSameUser()) return withTextNumbers(profile);
  return withTextNumbers({ ...details, ...profile, ...(await fetchOnboardingDetails(details)) });
};

/** Reads the subscriber's whole record, in three calls. */
export const getProfileData = serverCall(
  fetchProfile,
  getProfileAction,
  getProfileResponseAction,
  withFailure(getProfileErrorAction),
);

/** For requests that name the subscriber: where an outage has kept the record away, it is read first. */
export const withProfile = async <Answer, Failure>(
  ask: (profile: UserProfile) => Promise<Outcome<Answer, Failure>>,
): Promise<Outcome<Answer, Failure>> => {
  const { profile } = getState().profileReducer;
  if (profile) return ask(profile);
  const read = await getProfileData();
  if (read.is === 'answer') return ask(read.answer);
  return read.is === 'void' ? read : failed();
};

/** Whether the subscriber may have the partner's rewards. Without an answer the last one holds. */
export const getUserRewardStatus = serverCall(
  (msisdn?: string) => record<RewardEligibility>(gateway.get(at('voucher', VOUCHER_ELIGIBILITY, msisdn))),
  () => actionGetUserRewardAction(),
  actionGetUserRewardResponseAction,
  withFailure(actionGetUserRewardErrorAction),
);

/** What the server knows of an account, by e-mail address, number or user id; by default of the token's owner. */
export const getOnlyUserDetails = lasting.serverCall(
  async (id?: string | null) =>
    record<UserDetails>(gateway.get(at('user', GET_USER_DETAILS, id || (await getEmailFromToken())))),
  () => actionGetOnlyUserDetailsOnboardingRequest(),
  actionGetOnlyUserDetailsOnboardingResponse,
  withFailure(actionGetOnlyUserDetailsOnboardingError),
);

const profileApi = { getProfileData, getUserRewardStatus, getOnlyUserDetails };

export const useProfileApi = () => profileApi;
