import type { UnknownAction } from 'redux';
import { all, call, type ForkEffect, put, takeEvery, takeLatest } from 'redux-saga/effects';
import { errorBody, failedAnswer, namedFailure } from '../gateway/failure';
import { logError } from '../logger';
import { dispatchAction } from './handle';

type Maker<Payload> = (payload: Payload) => UnknownAction;
type Request<Payload> = Maker<Payload> & { type: string };
type Worker<Payload> = (action: { type: string; payload: Payload }) => Generator;

/** Turns a failed call into an action. */
type OnFailure = (failure: unknown) => UnknownAction;

/** What an error action carries of a failure: the server's error body, the whole answer, or the failure itself. */
export const withBody =
  (error: Maker<any>): OnFailure =>
  failure =>
    error(errorBody(failure));
export const withAnswer =
  (error: Maker<any>): OnFailure =>
  failure =>
    error(failedAnswer(failure));
export const withFailure =
  (error: Maker<any>): OnFailure =>
  failure =>
    error(namedFailure(failure));

const served = new Set<string>();

/** Whether a watcher answers this action: a request that a screen makes by itself has none. */
export const isServed = (type: string) => served.has(type);

/** One feature's watcher task. */
export const watcher = (...waits: ForkEffect[]) =>
  function* () {
    yield all(waits);
  };

/** A newer request cancels the worker still running, and its answer is dropped. */
export const latest = <Payload>(request: Request<Payload>, worker: Worker<Payload>) =>
  serve(request, takeLatest, worker);

/** Every request gets a worker of its own. */
export const every = <Payload>(request: Request<Payload>, worker: Worker<Payload>) =>
  serve(request, takeEvery, worker);

/** The usual worker: ask the server, then dispatch its answer or what its failure means. */
export function send<Payload, Answer>(
  ask: (payload: Payload) => Promise<Answer>,
  response: Maker<NoInfer<Answer>>,
  onFailure: OnFailure,
): Worker<Payload> {
  return function* ({ payload }) {
    try {
      yield put(response((yield call(ask, payload)) as Answer));
    } catch (failure) {
      yield put(onFailure(failure));
    }
  };
}

/** The same exchange started by a screen instead of a watcher: it can be awaited and never fails. */
export function serverCall<Payload, Answer>(
  ask: (payload: Payload) => Promise<Answer>,
  request: Maker<NoInfer<Payload>>,
  response: Maker<NoInfer<Answer>>,
  onFailure: OnFailure,
) {
  return async (payload: Payload): Promise<void> => {
    dispatchAction(request(payload));
    try {
      dispatchAction(response(await ask(payload)));
    } catch (failure) {
      dispatchAction(onFailure(failure));
    }
  };
}

function serve<Payload>(request: Request<Payload>, take: typeof takeLatest, worker: Worker<Payload>) {
  served.add(request.type);
  return take(request.type, outlive(worker));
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
