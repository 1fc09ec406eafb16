import type { ShareText } from './types';

/** The user has dismissed the sheet, or it is still open from the press before. */
const NO_FAILURES = ['AbortError', 'InvalidStateError'];

export const shareText: ShareText = async ({ title, message }) => {
  if (!navigator.share) return false;
  await navigator.share({ title, text: message }).catch((failure: Error) => {
    if (!NO_FAILURES.includes(failure.name)) throw failure;
  });
  return true;
};
