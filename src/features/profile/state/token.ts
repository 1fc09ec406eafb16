import { decodeJwtToken } from '@/services/format/texts';
import { getToken } from '@/services/identity/tokens';

/** What the stored access token says of its owner, unchecked. */
const claimsReader = (complaint: string) => async () => {
  const token = await getToken();
  if (!token) return null;
  try {
    return decodeJwtToken(token);
  } catch {
    throw new Error(complaint);
  }
};

export const getParsedUserToken = claimsReader('Invalid User token');
export const getParsedToken = claimsReader('Invalid token');
export const getParsedAppToken = claimsReader('Invalid App token');

export const getEmailFromToken = async (): Promise<string | null> =>
  (await getParsedUserToken())?.email ?? null;
