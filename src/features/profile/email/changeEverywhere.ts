import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { generateNewToken } from '@/services/identity/tokens';
import { logError } from '@/services/logger';
import { getUserCredential, saveUserCredential } from '@/services/storage/credentials';
import { askToChangeEmail, type EmailChangeRecord } from '../changeEmail';
import { getProfileData } from '../profileApi';
import { registerSetting } from '../shared/telling';

const renameCredential = async (username: string) => {
  const credential = await getUserCredential();
  if (credential) await saveUserCredential(username, credential.password);
};

/** Changes the account's address, and then all that the phone holds of the old one. */
export const changeEmailEverywhere = async (change: EmailChangeRecord) => {
  const outcome = await askToChangeEmail(change);
  if (outcome.is !== 'answer') return outcome;

  trackEvent(strings('event_change_email')).catch(logError);
  registerSetting({ email: change.newEmail });
  await renameCredential(change.newEmail).catch(logError);
  // The profile is read by the address in the token.
  await generateNewToken().catch(logError);
  await getProfileData();
  return outcome;
};
