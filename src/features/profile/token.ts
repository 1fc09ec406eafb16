import { decodeJwtToken } from '@/services/format/texts';
import { getToken } from '@/services/identity/tokens';

/** What the stored access token says of its owner, unchecked. */
export const getParsedUserToken = async () => {
  const token = await getToken();
  if (!token) return null;
  try {
    return decodeJwtToken(token);
  } catch {
    throw new Error('Invalid User token');
  }
};

export const getEmailFromToken = async (): Promise<string | null> =>
  (await getParsedUserToken())?.email ?? null;
