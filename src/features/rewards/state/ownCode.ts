// The step of choosing one's own referral code. No screen offers it.
import { createAction } from '@reduxjs/toolkit';
import { slice } from '@/services/state/slice';

const action = (type: string) => createAction<unknown>(type);

const unsubmitted = {
  isSubmittingCode: false,
  codeSubmissionResponse: null as unknown,
  codeSubmissionError: null as unknown,
};

export const inviteFriendSubmitCodeReducer = slice(unsubmitted, on => {
  on(action('SELECTED_CODE_SUBMISSION_REQUEST'), { isSubmittingCode: true });
  on(action('SELECTED_CODE_SUBMISSION_RESPONSE'), answer => ({
    ...unsubmitted,
    codeSubmissionResponse: answer,
  }));
  on(action('SELECTED_CODE_SUBMISSION_ERROR'), error => ({ ...unsubmitted, codeSubmissionError: error }));
});

export const clearUniqueResponse = createAction('CLEAR_UNIQUE_RESPONSE');

const unchecked = {
  isCheckingUniqueness: false,
  isCodeUniqueResponse: null as unknown,
  isCodeUniqueError: null as unknown,
};

export const checkUniqueCodeReducer = slice(unchecked, on => {
  on(action('CHECK_UNIQUE_REFERRAL_REQUEST'), { isCheckingUniqueness: true });
  on(action('CHECK_UNIQUE_REFERRAL_RESPONSE'), answer => ({ ...unchecked, isCodeUniqueResponse: answer }));
  on(action('CHECK_UNIQUE_REFERRAL_ERROR'), error => ({ ...unchecked, isCodeUniqueError: error }));
  on(clearUniqueResponse, unchecked);
});
