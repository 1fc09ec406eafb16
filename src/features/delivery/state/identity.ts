import { readSignUpRecord } from '@/features/newLine/state/signUpRecord';
import { getState } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';

const loadedProfile = () => {
  const { profile } = getState().profileReducer;
  if (!profile) throw new Error('No profile is loaded.');
  return profile;
};

/** A subscriber is known from the profile, a newcomer from what he signed up with. It fails without either. */
export const getRecipient = async (isInAppp: boolean | undefined) => {
  if (isInAppp) {
    const { emailId, firstName, lastName } = loadedProfile();
    return { email: emailId ?? '', firstName: firstName ?? '', lastName: lastName ?? '' };
  }
  const signUp = await readSignUpRecord();
  if (!Object.keys(signUp).length) throw new Error('No sign-up record is stored.');
  return { email: signUp.email ?? '', firstName: signUp.name1 ?? '', lastName: signUp.name2 ?? '' };
};

export const getRecipientId = async (isInAppp?: boolean) =>
  (isInAppp ? loadedProfile().user : await AppStorage.getUserId()) ?? '';

export const getKycRequestId = () => {
  const { kycDTO } = loadedProfile();
  if (!kycDTO) throw new Error('The profile has no identity check.');
  return String(kycDTO.requestId ?? '');
};
