import type { AuthRequest } from 'expo-auth-session';

export type GoogleAccount = {
  user: { email: string; name?: string };
  accessToken: string;
};

export type FacebookAccount = {
  email: string;
  name?: string;
  accessToken: string;
  userID: string;
};

/** The name comes only with the very first sign-in; the identity token tells the e-mail address. */
export type AppleAccount = {
  identityToken: string | null;
  fullName: { givenName?: string | null; middleName?: string | null; familyName?: string | null } | null;
};

/** Never fails. A user who closes the provider's page changes his mind: then neither callback is called. */
export type LoginWith<Account> = (
  onSuccess?: (account: Account) => void,
  onError?: (failure: unknown) => void,
) => Promise<void>;

export type SocialSignIn = {
  /** Called once, when the app's root view mounts. */
  configureSocialSDKs: () => void;
  loginWithGoogle: LoginWith<GoogleAccount>;
  loginWithFacebook: LoginWith<FacebookAccount>;
  loginWithApple: LoginWith<AppleAccount>;
};

/** Shows a provider's page. It ends with the address to which the page sent the user back, or with nothing. */
export type ShowPage = (
  page: string,
  returnAddress: string,
  request: AuthRequest,
) => Promise<string | undefined>;
