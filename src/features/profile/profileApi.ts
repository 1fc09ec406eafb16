import {
  actionGetOnlyUserDetailsOnboardingError,
  actionGetOnlyUserDetailsOnboardingRequest,
  actionGetOnlyUserDetailsOnboardingResponse,
  type UserDetails,
} from '@/features/newLine/userDetails';
import { GET_USER_DETAILS } from '@/services/endpoints';
import { getAbsoluteApiUrl, MICROSERVICES_ENUM } from '@/services/environment';
import { encodeText } from '@/services/format/encodeText';
import { formate } from '@/services/format/formate';
import { httpClient } from '@/services/gateway/httpClient';
import { serverCall, withFailure } from '@/services/state/tasks';

const fetchUserDetails = async (id: string) => {
  const path = formate(GET_USER_DETAILS, encodeText(id));
  const { data } = await httpClient.get<UserDetails>(getAbsoluteApiUrl(MICROSERVICES_ENUM.user, path));
  return data;
};

const profileApi = {
  /** What the server knows of an account, by e-mail address, number or user id. */
  getOnlyUserDetails: serverCall(
    fetchUserDetails,
    () => actionGetOnlyUserDetailsOnboardingRequest(),
    actionGetOnlyUserDetailsOnboardingResponse,
    withFailure(actionGetOnlyUserDetailsOnboardingError),
  ),
};

/** The user's records, for screens: the answers go into their slices, and no call fails. */
export const useProfileApi = () => profileApi;
