import AsyncStorage from '@react-native-async-storage/async-storage';
import type { SocialProvider } from '@/features/signIn/state/social';
import type { JourneyType } from './journey';

export type Names = { name1: string; name2: string; name3: string; name4: string };

/** What the creation and the activation of an account send. */
export type SignUpRecord = Names & {
  title: '';
  email: string;
  /** DD/MM/YYYY */
  dateOfBirth?: string;
  /** Empty for an account with a provider, and in every copy that is stored or handed to a screen. */
  password: string;
  msisdn: string;
  registrationId: string;
  journeyType: JourneyType | '';
  userId: string | null;
  // Only in an activation.
  emailId?: string;
  loginProvider?: SocialProvider | null;
  userJourney?: JourneyType | '';
  language?: string;
  notification?: Record<string, never>;
  iccid?: string | null;
};

const KEY = 'accountCreationDetails';

export const storeSignUpRecord = (details: Partial<SignUpRecord>) =>
  AsyncStorage.setItem(KEY, JSON.stringify({ ...details, password: '' }));

export const removeSignUpRecord = () => AsyncStorage.removeItem(KEY);

/** The stored record, with only some fields in a resumed journey; empty when there is none that can be read. */
export const readSignUpRecord = async (): Promise<Partial<SignUpRecord>> => {
  try {
    return JSON.parse((await AsyncStorage.getItem(KEY)) ?? 'null') ?? {};
  } catch {
    return {};
  }
};
