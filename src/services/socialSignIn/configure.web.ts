import type { SocialSignIn } from './types';

/** A browser is ready for the providers' pages as it is. */
export const configureSocialSDKs: SocialSignIn['configureSocialSDKs'] = () => {};
