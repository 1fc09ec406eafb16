import AsyncStorage from '@react-native-async-storage/async-storage';
import { actionResetToDefault, signIn } from '@/features/signIn/state/auth';
import { askToChangePassword } from '@/features/signIn/state/passwordChange';
import {
  actionSocialSignupClear,
  signUpWithProvider,
  type SocialProvider,
} from '@/features/signIn/state/social';
import { getLocaleInitials, strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { registerAttributes, trackEvent } from '@/services/analytics';
import { EXTERNAL_ID } from '@/services/constants/app';
import { API_RESPONSE_SUCCESS, USER_ALREADY_EXISTS } from '@/services/constants/resultCodes';
import { dateLibrary } from '@/services/format/dates';
import { logError } from '@/services/logger';
import { dispatchAction, getState, persistedStateIsStored } from '@/services/state/handle';
import { answered, failed, type Outcome, VOID } from '@/services/state/outcome';
import { AppStorage } from '@/services/storage/AppStorage';
import { saveUserCredential } from '@/services/storage/credentials';
import {
  ACCOUNT_REGISTERED,
  accountActivationClearRequest,
  accountActivationResponse,
  actionAccountActivationMSISDNCheckReset,
  askToActivate,
  askToCreate,
  checkMsisdnReset,
  firstSignIns,
  signInToNewAccount,
} from '../state/account';
import { earlierTries, forgetEarlierTries } from '../state/earlierTries';
import { isPortIn } from '../state/journey';
import { type SignUpRecord, storeSignUpRecord } from '../state/signUpRecord';
import { fetchUserSession } from '../state/userSession';
import { forActivation } from './details';

export type SignUpTrouble = 'numberLost' | 'hasAccount' | 'hasOwnAccount' | 'notRegistered' | 'notSignedIn';

export type Registration = {
  /** With a password, or with a `loginProvider`. */
  details: SignUpRecord;
  /** The provider's. */
  authToken?: string;
  /** What analytics are told when the record is sent. */
  events?: TextKey[];
  /** A number that is being moved over is not stored as the user's, unless this says so. */
  storesMovedNumber?: boolean;
  isCreatedFirst?: boolean;
};

type Applicant = Pick<SignUpRecord, 'userId' | 'email' | 'loginProvider'>;

const isOf = ({ userId, email, loginProvider }: Applicant, sent?: SignUpRecord): sent is SignUpRecord =>
  sent?.userId === userId &&
  sent.email.toLowerCase() === email.toLowerCase() &&
  (sent.loginProvider ?? null) === (loginProvider ?? null);

/** Whether the newcomer has tried with this address before: an account that has it would be his own. */
export const hasTried = (applicant: Applicant) =>
  isOf(applicant, earlierTries.awaitingSignIn) || isOf(applicant, earlierTries.inDoubt);

const create = async (details: SignUpRecord): Promise<SignUpTrouble | undefined> => {
  const outcome = await askToCreate({ ...details, emailId: undefined });
  if (outcome.is === 'answer' && outcome.answer.status === API_RESPONSE_SUCCESS) return undefined;
  const { msisdnDisabled } = getState().accountCreationReducer;
  dispatchAction(checkMsisdnReset(false));
  return msisdnDisabled ? 'numberLost' : 'notRegistered';
};

const keepAccount = async (
  { msisdn, email, password, loginProvider, journeyType }: SignUpRecord,
  externalID: string,
  storesMovedNumber?: boolean,
) => {
  if (storesMovedNumber || !isPortIn(journeyType)) AppStorage.setMSISDN(msisdn);
  if (loginProvider) AppStorage.setSocialEmail(email);
  await AsyncStorage.setItem(EXTERNAL_ID, externalID);
  if (loginProvider) return;
  // Whoever had the phone before may have asked to be remembered, the newcomer has not.
  await AppStorage.clearRememberMeFlag();
  await saveUserCredential(email, password);
};

const takeAccount = async (sent: SignUpRecord, externalID: string, { storesMovedNumber }: Registration) => {
  earlierTries.awaitingSignIn = sent;
  earlierTries.inDoubt = undefined;
  // The account exists now, whatever the phone's storage does.
  await keepAccount(sent, externalID, storesMovedNumber).catch(logError);
  trackEvent(strings('event_account_created'));
  const signUpDate = dateLibrary().format('YYYYMMDDHHmmss');
  registerAttributes(sent.userId, { email: sent.email, language: getLocaleInitials(), signUpDate });
};

/** The saved journey tells what became of an activation. An account that it made is taken. */
const findOut = async (sent: SignUpRecord, registration: Registration) => {
  const session = await fetchUserSession({ userId: sent.userId ?? '' }).catch(() => undefined);
  if (!session) return 'unknown';
  const { userRegistrationStage, emailId, externalID } = session.userDetails ?? {};
  if (userRegistrationStage !== 'OTP_VERIFIED' || emailId?.toLowerCase() !== sent.email.toLowerCase())
    return 'notMade';
  dispatchAction(accountActivationResponse({ status: ACCOUNT_REGISTERED, externalID: externalID ?? '' }));
  await takeAccount(sent, externalID ?? '', registration);
  return 'made';
};

const activate = async (registration: Registration): Promise<SignUpTrouble | undefined> => {
  const { details, events = [] } = registration;
  const { inDoubt } = earlierTries;
  if (inDoubt?.userId === details.userId) {
    const found = await findOut(inDoubt, registration);
    if (found === 'unknown') return 'notRegistered';
    if (found === 'made' && isOf(details, inDoubt)) return undefined;
  }

  const sent = await forActivation(details);
  await storeSignUpRecord(sent);
  events.forEach(event => trackEvent(strings(event)));
  const outcome = await askToActivate(sent);

  if (outcome.is === 'answer' && outcome.answer.status === ACCOUNT_REGISTERED) {
    return void (await takeAccount(sent, outcome.answer.externalID ?? '', registration));
  }

  const { msisdnDisabled, error } = getState().accountActivationReducer;
  dispatchAction(actionAccountActivationMSISDNCheckReset(false));
  dispatchAction(accountActivationClearRequest());
  if (msisdnDisabled) return 'numberLost';
  if (error?.data?.status === USER_ALREADY_EXISTS) {
    return earlierTries.awaitingSignIn?.userId === sent.userId ? 'hasOwnAccount' : 'hasAccount';
  }
  earlierTries.inDoubt = sent;
  return (await findOut(sent, registration)) === 'made' ? undefined : 'notRegistered';
};

const EXCHANGES = 7;

const signInWithProvider = async (provider: SocialProvider, accessToken: string) => {
  for (let exchange = 1; exchange <= EXCHANGES; exchange += 1) {
    const outcome = await signUpWithProvider({ provider, accessToken });
    dispatchAction(actionSocialSignupClear());
    if (outcome.is !== 'error') return outcome.is === 'answer';
  }
  return false;
};

/** A change ends the sign-in. The next one also tells whether an unanswered change was made. */
const changePassword = async (account: SignUpRecord, newPwd: string) => {
  const change = await askToChangePassword({ oldPwd: account.password, newPwd, confirmPwd: newPwd });
  if (change.is === 'answer') account.password = newPwd;
  if ((await signIn({ username: account.email, password: newPwd })).is !== 'answer') return false;
  await saveUserCredential(account.email, newPwd).catch(logError);
  return true;
};

/** `password` is what the newcomer typed last. The account may still have the one of his first try. */
const signInWithPassword = async (account: SignUpRecord, password: string) => {
  const signingIn = firstSignIns.get(account) ?? signInToNewAccount(account);
  firstSignIns.delete(account);
  const isSignedIn =
    (await signingIn).is === 'answer' &&
    (password === account.password || (await changePassword(account, password)));
  if (!isSignedIn) dispatchAction(actionResetToDefault());
  return isSignedIn;
};

/** Makes the account and signs in to it. After a sign-in that gave up, another try repeats only the sign-in. */
export const register = async (registration: Registration): Promise<Outcome<void, SignUpTrouble>> => {
  const { details, authToken = '', isCreatedFirst } = registration;
  const { loginProvider } = details;
  const { awaitingSignIn } = earlierTries;

  if (isOf(details, awaitingSignIn)) {
    await storeSignUpRecord({ ...awaitingSignIn, msisdn: details.msisdn });
  } else {
    const trouble = (isCreatedFirst && (await create(details))) || (await activate(registration));
    if (trouble) return failed(trouble);
  }

  const account = earlierTries.awaitingSignIn;
  // The journey was left meanwhile.
  if (!account) return VOID;
  const isSignedIn = loginProvider
    ? await signInWithProvider(loginProvider, authToken)
    : await signInWithPassword(account, details.password);
  AppStorage.setIsSocialLogin(isSignedIn && Boolean(loginProvider));
  if (!isSignedIn) return failed('notSignedIn' as const);
  // Whoever closes the app from here on is still signed in.
  await persistedStateIsStored();
  forgetEarlierTries();
  return answered(undefined);
};
