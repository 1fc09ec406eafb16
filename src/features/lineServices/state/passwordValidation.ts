import { createAction } from '@reduxjs/toolkit';
import { call, put } from 'redux-saga/effects';
import type { TokenResponse } from '@/features/signIn/state/auth';
import { loginCall } from '@/features/signIn/state/authTasks';
import type { HttpFailure } from '@/services/gateway/failure';
import { keepTokens } from '@/services/identity/tokens';
import { slice } from '@/services/state/slice';
import { asking, latest, watcher } from '@/services/state/tasks';

type Credentials = { username: string; password: string };

const actionRequestPasswordValidation = createAction<Credentials>('ACTION_VALIDATE_PASSWORD_REQUEST');
const actionResponsePasswordValidation = createAction<TokenResponse>('ACTION_VALIDATE_PASSWORD_SUCCESS');
const actionErrorPasswordValidation = createAction<HttpFailure>('ACTION_VALIDATE_PASSWORD_ERROR');
export const actionClearPasswordValidation = createAction('ACTION_CLEAR_VALIDATION_PASSWORD');

const idle = {
  passwordValidationResponse: null as TokenResponse | null,
  isValidatingPassword: false,
  isPasswordValidationError: false,
  passwordValidationError: null as HttpFailure | null,
};

/** The password is asked for once more before a new SIM card is ordered. */
export const passwordValidationReducer = slice(idle, on => {
  on(actionRequestPasswordValidation, { ...idle, isValidatingPassword: true });
  on(actionResponsePasswordValidation, passwordValidationResponse => ({
    ...idle,
    passwordValidationResponse,
  }));
  on(actionErrorPasswordValidation, passwordValidationError => ({
    ...idle,
    isPasswordValidationError: true,
    passwordValidationError,
  }));
  on(actionClearPasswordValidation, idle);
});

/** The check signs the same user in once more, and its tokens take the place of the held ones. A cancelled one stores none. */
function* passwordValidationWorkerSaga({ payload }: { payload: Credentials }): Generator {
  try {
    const tokens = (yield call(loginCall, payload)) as TokenResponse;
    keepTokens(tokens);
    yield put(actionResponsePasswordValidation(tokens));
  } catch (failure) {
    yield put(actionErrorPasswordValidation(failure as HttpFailure));
  }
}

export const passwordValidationWatcherSaga = watcher(
  latest(actionRequestPasswordValidation, passwordValidationWorkerSaga),
);

export const validatePassword = asking(
  actionRequestPasswordValidation,
  actionResponsePasswordValidation,
  actionErrorPasswordValidation,
);
