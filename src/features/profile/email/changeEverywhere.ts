import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { generateNewToken } from '@/services/identity/tokens';
import { logError } from '@/services/logger';
import { answered } from '@/services/state/outcome';
import { getUserCredential, saveUserCredential } from '@/services/storage/credentials';
import { registerSetting } from '../shared/telling';
import { askToChangeEmail, type EmailChangeRecord, isCodeRefused } from '../state/changeEmail';
import { getProfileData } from '../state/profileApi';
import { getEmailFromToken } from '../state/token';

const renameCredential = async (username: string) => {
  const credential = await getUserCredential();
  if (credential) await saveUserCredential(username, credential.password);
};

/** The profile is read by the address in the token. */
const renewToken = () => generateNewToken().catch(logError);

/** A change whose answer was lost may have been made: a new token tells. */
const sendChange = async (change: EmailChangeRecord) => {
  const outcome = await askToChangeEmail(change);
  if (outcome.is === 'void' || (outcome.is === 'error' && isCodeRefused(outcome.error))) return outcome;
  await renewToken();
  if (outcome.is === 'answer') return outcome;
  const address = await getEmailFromToken();
  return address?.toLowerCase() === change.newEmail.toLowerCase() ? answered('success') : outcome;
};

/** Changes the account's address, and then all that the phone holds of the old one. */
export const changeEmailEverywhere = async (change: EmailChangeRecord) => {
  const outcome = await sendChange(change);
  if (outcome.is !== 'answer') return outcome;

  trackEvent(strings('event_change_email')).catch(logError);
  registerSetting({ email: change.newEmail });
  await renameCredential(change.newEmail).catch(logError);
  await getProfileData();
  return outcome;
};
