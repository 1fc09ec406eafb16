import {
  actionGetOnlyUserDetailsOnboardingError,
  actionGetOnlyUserDetailsOnboardingRequest,
  actionGetOnlyUserDetailsOnboardingResponse,
  type UserDetails,
} from '@/features/newLine/userDetails';
import { changeLocale, getLocaleInitials, languages } from '@/i18n/locale';
import { GET_USER_DETAILS, PROFILE, USER_ALL_DETAILS, VOUCHER_ELIGIBILITY } from '@/services/endpoints';
import { getAbsoluteApiUrl, MICROSERVICES_ENUM } from '@/services/environment';
import { encodeText } from '@/services/format/encodeText';
import { formate } from '@/services/format/formate';
import { namedFailure } from '@/services/gateway/failure';
import { config, httpClient } from '@/services/gateway/httpClient';
import { logMsg } from '@/services/logger';
import { dispatchAction } from '@/services/state/handle';
import { serverCall, withFailure } from '@/services/state/tasks';
import { rememberUser } from '@/services/state/signOut';
import { actionPreferredLanguageRequest } from './preferredLanguage';
import {
  actionGetUserRewardAction,
  actionGetUserRewardResponseAction,
  getProfileAction,
  getProfileErrorAction,
  getProfileResponseAction,
  type RewardEligibility,
  type UserProfile,
} from './profile';
import { getEmailFromToken } from './token';

const fetchFromUserService = async <Answer>(path: string, id: string | null) => {
  const address = getAbsoluteApiUrl(MICROSERVICES_ENUM.user, formate(path, encodeText(id)));
  return (await httpClient.get<Answer>(address)).data;
};

const fetchUserDetails = async (id?: string | null) =>
  fetchFromUserService<UserDetails>(GET_USER_DETAILS, id || (await getEmailFromToken()));

const fetchOnboardingDetails = async ({ emailId, phoneNo, user }: UserDetails) => {
  const address = getAbsoluteApiUrl(MICROSERVICES_ENUM.onboarding, USER_ALL_DETAILS);
  const body = { email: emailId, msisdn: phoneNo, userId: user };
  return (await httpClient.post<UserProfile>(address, body, config)).data;
};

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

/** Reads the whole record, in three calls, unless the user signs out in between. */
const getProfileData = async () => {
  const isSameUser = rememberUser();
  const report = (result: ReturnType<typeof getProfileResponseAction | typeof getProfileErrorAction>) => {
    if (isSameUser()) dispatchAction(result);
  };

  dispatchAction(getProfileAction());
  try {
    const profile = await fetchFromUserService<UserProfile>(PROFILE, await getEmailFromToken());
    if (isEmpty(profile)) throw new Error('No profile');
    if (!isSameUser()) return;
    syncLanguage(profile);
    const details = await fetchUserDetails();
    if (!isSameUser()) return;
    const onboarding = isEmpty(details) ? {} : await fetchOnboardingDetails(details);
    report(getProfileResponseAction({ ...details, ...profile, ...onboarding }));
  } catch (failure) {
    report(getProfileErrorAction(namedFailure(failure)));
  }
};

/** Whether the subscriber may have the partner's rewards. Without an answer the last one holds. */
const getUserRewardStatus = async (msisdn?: string) => {
  const isSameUser = rememberUser();
  dispatchAction(actionGetUserRewardAction());
  try {
    const path = formate(VOUCHER_ELIGIBILITY, encodeText(msisdn));
    const address = getAbsoluteApiUrl(MICROSERVICES_ENUM.voucher, path);
    const { data } = await httpClient.get<RewardEligibility>(address);
    if (isSameUser()) dispatchAction(actionGetUserRewardResponseAction(data));
  } catch (failure) {
    logMsg('No reward status', failure);
  }
};

const profileApi = {
  getProfileData,
  getUserRewardStatus,
  /** What the server knows of an account, by e-mail address, number or user id; by default of the token's owner. */
  getOnlyUserDetails: serverCall(
    fetchUserDetails,
    () => actionGetOnlyUserDetailsOnboardingRequest(),
    actionGetOnlyUserDetailsOnboardingResponse,
    withFailure(actionGetOnlyUserDetailsOnboardingError),
  ),
};

/** The user's records, for screens: the answers go into their slices, and no call fails. */
export const useProfileApi = () => profileApi;
