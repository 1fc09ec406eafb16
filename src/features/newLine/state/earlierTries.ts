import type { SignUpRecord } from './signUpRecord';

/** What became of this journey's activations. The records hold the password, so they live in memory only. */
export const earlierTries: {
  /** The account that was made and could not be signed in to. The server would refuse to make it again. */
  awaitingSignIn?: SignUpRecord;
  /** The activation that failed without a refusal. It may have made the account all the same. */
  inDoubt?: SignUpRecord;
} = {};

/** Forgets the tries, or whoever has the phone next could enter the account by its address alone. */
export const forgetEarlierTries = () => {
  earlierTries.awaitingSignIn = earlierTries.inDoubt = undefined;
};
