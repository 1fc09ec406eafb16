import type { UnknownAction } from 'redux';
import { all, call, put, takeEvery, takeLatest } from 'redux-saga/effects';
import { errorBody } from '../gateway/failure';
import { logError } from '../logger';
import { dispatchAction } from './handle';

type Maker<Payload> = (payload: Payload) => UnknownAction;
type Request<Payload> = Maker<Payload> & { type: string };
type Worker<Payload> = (action: { type: string; payload: Payload }) => Generator;

/** One feature's watcher task. */
export const watcher = (...waits: ReturnType<typeof latest>[]) =>
  function* () {
    yield all(waits);
  };

/** A newer request cancels the worker still running, and its answer is dropped. */
export const latest = <Payload>(request: Request<Payload>, worker: Worker<Payload>) =>
  takeLatest(request.type, outlive(worker));

/** Every request gets a worker of its own. */
export const every = <Payload>(request: Request<Payload>, worker: Worker<Payload>) =>
  takeEvery(request.type, outlive(worker));

/** The usual worker: ask the server, then dispatch its answer or its error body. */
export function send<Payload, Answer>(
  ask: (payload: Payload) => Promise<Answer>,
  response: Maker<NoInfer<Answer>>,
  error: Maker<any>,
): Worker<Payload> {
  return function* ({ payload }) {
    try {
      yield put(response((yield call(ask, payload)) as Answer));
    } catch (failure) {
      yield put(error(errorBody(failure)));
    }
  };
}

/** The same exchange started by a screen instead of a watcher: it can be awaited and never fails. */
export function serverCall<Payload, Answer>(
  ask: (payload: Payload) => Promise<Answer>,
  request: Maker<Payload>,
  response: Maker<NoInfer<Answer>>,
  error: Maker<any>,
) {
  return async (payload: Payload): Promise<void> => {
    dispatchAction(request(payload));
    try {
      dispatchAction(response(await ask(payload)));
    } catch (failure) {
      dispatchAction(error(errorBody(failure)));
    }
  };
}

// An exception that leaves a worker would end the root task, and with it every watcher of the app.
function outlive<Payload>(worker: Worker<Payload>): Worker<Payload> {
  return function* (action) {
    try {
      yield* worker(action);
    } catch (bug) {
      logError(action.type, bug);
    }
  };
}
