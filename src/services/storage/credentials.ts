import { isValidEmail } from '../format/validators';
import { protectedStorage } from './protected';

export type UserCredential = { username: string; password: string };

const ENTRY = 'app.tazu.credentials';

/** People sign in with a phone number or an e-mail address. */
const isValid = ({ username }: UserCredential) => !Number.isNaN(Number(username)) || isValidEmail(username);

export const saveUserCredential = (username: string, password: string) =>
  protectedStorage.setItem(ENTRY, JSON.stringify({ username, password }));

export const removeUserCredentials = () => protectedStorage.removeItem(ENTRY);

/** The user name and password of the last sign-in, or false. */
export const getUserCredential = async (): Promise<UserCredential | false> => {
  const credential: UserCredential | null = JSON.parse((await protectedStorage.getItem(ENTRY)) ?? 'null');
  if (credential && isValid(credential)) return credential;
  if (credential) await removeUserCredentials();
  return false;
};
