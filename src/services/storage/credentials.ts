import { isValidEmail } from '../format/validators';
import { protectedStorage } from './protected';

export type UserCredential = { username: string; password: string };

const APP_ENTRY = 'app.tazu.credentials';
/** Earlier builds kept the pair in the entry without a name. */
const FORMER_ENTRY = '';

const read = async (entry: string): Promise<UserCredential | null> =>
  JSON.parse((await protectedStorage.getItem(entry)) ?? 'null');

const write = (entry: string, credential: UserCredential) =>
  protectedStorage.setItem(entry, JSON.stringify(credential));

/** People sign in with a phone number or an e-mail address. */
const isValid = ({ username }: UserCredential) => !Number.isNaN(Number(username)) || isValidEmail(username);

export const saveUserCredential = (username: string, password: string) =>
  write(APP_ENTRY, { username, password });

export const removeUserCredentials = () => protectedStorage.removeItem(APP_ENTRY);

/** The user name and password of the last sign-in, or false. */
export const getUserCredential = async (): Promise<UserCredential | false> => {
  const former = await read(FORMER_ENTRY);
  if (former && isValid(former)) {
    await write(APP_ENTRY, former);
    await protectedStorage.removeItem(FORMER_ENTRY);
  }

  const credential = await read(APP_ENTRY);
  if (credential && isValid(credential)) return credential;
  if (credential) await removeUserCredentials();
  return false;
};
