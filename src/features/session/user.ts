import { call, race, take } from 'redux-saga/effects';
import { actionSignOut } from '@/features/signIn/auth';
import { getState } from '@/services/state/handle';

/** Remembers who is signed in. The returned function says whether that is still so: a late answer is for nobody else. */
export const rememberUser = () => {
  const { loginData } = getState().authReducer;
  return () => getState().authReducer.loginData === loginData;
};

/** Ends a task's worker at the sign-out, and its answer is dropped. */
export const untilSignOut = <Action>(worker: (action: Action) => Generator) =>
  function* (action: Action) {
    yield race([call(worker, action), take(actionSignOut.type)]);
  };
