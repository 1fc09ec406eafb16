import { createAction } from '@reduxjs/toolkit';
import { SUCCESS_RESPONSE } from '@/services/constants/resultCodes';
import { MNP_EDIT_PROFILE } from '@/services/endpoints';
import { at, gateway } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withFailure } from '@/services/state/tasks';

type Correction = {
  /** DD/MM/YYYY */
  dob: string;
  email?: string;
  firstName: string;
  lastName: string;
  middleName1: string;
  middleName2: string;
};

export const editProfileRequest = createAction<Correction>('ACTION_EDIT_PROFILE_REQUEST');
export const editProfileResponse = createAction<string>('ACTION_EDIT_PROFILE_RESPONSE');
export const editProfileError = createAction<unknown>('ACTION_EDIT_PROFILE_ERROR');
export const editProfileClear = createAction('ACTION_EDIT_PROFILE_CLEAR');

const initial: { isFetching: boolean; response: string | null; error: unknown } = {
  isFetching: false,
  response: null,
  error: null,
};

export const editProfileReducer = slice(initial, on => {
  on(editProfileRequest, { isFetching: true, error: null });
  on(editProfileResponse, response => ({ isFetching: false, response }));
  on(editProfileError, error => ({ isFetching: false, error }));
  on(editProfileClear, initial);
});

const edit = async (correction: Correction) => {
  await gateway.put(at('user', MNP_EDIT_PROFILE), correction);
  return SUCCESS_RESPONSE;
};

export const profileCheckWatcherSaga = watcher(
  latest(editProfileRequest, send(edit, editProfileResponse, withFailure(editProfileError))),
);

/** Corrects the personal details, which Kivo then checks anew. */
export const correctProfile = asking(editProfileRequest, editProfileResponse, editProfileError);
