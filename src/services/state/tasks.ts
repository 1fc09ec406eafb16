import { shallowEqual } from 'react-redux';
import type { UnknownAction } from 'redux';
import type { Task } from 'redux-saga';
import { all, call, type ForkEffect, fork, put, race, take } from 'redux-saga/effects';
import { reportBug, reportIfBug } from '../bugs';
import { errorBody, type HttpFailure, namedFailure, NO_ANSWER } from '../gateway/failure';
import { dispatchAction, getState } from './handle';
import { answered, failed, type Outcome, VOID } from './outcome';
import { actionSignOut, actionUserForgotten, rememberUser } from './signOut';

type Action<Payload> = { type: string; payload: Payload };
type Maker<Payload> = (payload: Payload) => UnknownAction;
type Request<Payload> = Maker<Payload> & { type: string };
type Worker<Payload> = (action: Action<Payload>) => Generator;

/** Turns a failed call into an action. */
type OnFailure<Failure = unknown> = (failure: unknown) => Action<Failure>;

type ErrorMaker<Failure> = (payload: any) => Action<Failure>;

/** The error action carries the server's error body. `otherwise` stands for one that is missing or empty. */
export const withBody =
  <Failure>(error: ErrorMaker<Failure>, otherwise?: NoInfer<Failure>): OnFailure<Failure> =>
  failure =>
    error(errorBody(failure) || otherwise);

/** The error action carries the whole failed answer. `otherwise` stands for one that never came. */
export const withAnswer =
  <Failure>(error: ErrorMaker<Failure>, otherwise?: NoInfer<Failure>): OnFailure<Failure> =>
  failure =>
    error((failure as HttpFailure | undefined)?.response ?? otherwise ?? NO_ANSWER);

/** The error action carries the failure itself. */
export const withFailure =
  <Failure>(error: ErrorMaker<Failure>): OnFailure<Failure> =>
  failure =>
    error(namedFailure(failure));

/** One feature's watcher task. */
export const watcher = (...waits: ForkEffect[]) =>
  function* () {
    yield all(waits);
  };

/** A newer request cancels the worker still running, and its answer is dropped. So does its subscriber's sign-out. */
export const latest = <Payload>(request: Request<Payload>, worker: Worker<Payload>) =>
  serve(request, untilSignOut(worker), true);

/** Every request gets a worker of its own, which ends at its subscriber's sign-out. */
export const every = <Payload>(request: Request<Payload>, worker: Worker<Payload>) =>
  serve(request, untilSignOut(worker), false);

/** The usual worker: ask the server, then dispatch its answer or what its failure means. */
export function send<Payload, Answer>(
  ask: (payload: Payload) => Promise<Answer>,
  response: Maker<NoInfer<Answer>>,
  onFailure: OnFailure,
): Worker<Payload> {
  return function* ({ type, payload }) {
    try {
      yield put(response((yield call(ask, payload)) as Answer));
    } catch (failure) {
      reportIfBug(failure, type);
      yield put(onFailure(failure));
    }
  };
}

type Waiter = { response: string; error: string; settle: (outcome: Outcome<any, any>) => void };
const waiters = new WeakMap<object, Waiter[]>();

const settle = (request: object, outcome: Outcome<unknown>) =>
  waiters.get(request)?.forEach(waiter => waiter.settle(outcome));

/**
 * The usual way to ask, for what a slice keeps and a `latest` wait serves. While offline the request is held.
 * It gives the outcome of just this request, and always ends. When an equal request takes its place it gives that one's
 * outcome, after another one it is void.
 */
export const asking =
  <Payload, Answer, Failure>(request: Request<Payload>, response: Request<Answer>, error: Request<Failure>) =>
  (payload: Payload) =>
    new Promise<Outcome<Answer, Failure>>(resolve => {
      if (!isServed(request.type)) throw new Error(`${request.type}: its task is in no feature.ts`);
      const action = request(payload);
      // An outcome finds its asker by the identity of this object: a copy of the action would leave him waiting.
      waiters.set(action, [{ response: response.type, error: error.type, settle: resolve }]);
      if (!isTaken(action)) resolve(failed());
    });

/** For a request that was held back and will not be sent. */
export const giveUp = (request: UnknownAction) => settle(request, failed());

/** For what only the asking screen needs, be it one call or a chain: no action and no slice, just the outcome. */
export const attempt =
  <Payload, Answer>(ask: (payload: Payload) => Promise<Answer>) =>
  async (payload: Payload): Promise<Outcome<Answer, HttpFailure>> => {
    const isWanted = rememberSubscriber();
    const outcome = await ask(payload).then(answered, (failure: HttpFailure) => {
      reportIfBug(failure);
      return failed(failure);
    });
    return isWanted() ? outcome : VOID;
  };

/** For what a slice keeps without a watcher: the request goes out at once, and fails where `asking` would be held. */
export const serverCall = exchange(rememberSubscriber);

/**
 * These go on over a sign-out: for what belongs to nobody, such as the catalogue, and for the steps of a newcomer.
 * What must not reach the next newcomer takes `untilForgotten`, too.
 */
export const lasting = {
  latest: <Payload>(request: Request<Payload>, worker: Worker<Payload>) => serve(request, worker, true),
  every: <Payload>(request: Request<Payload>, worker: Worker<Payload>) => serve(request, worker, false),
  serverCall: exchange(() => () => true),
};

function exchange(remember: () => () => boolean) {
  return <Payload, Answer, Failure>(
    ask: (payload: Payload) => Promise<Answer>,
    request: Maker<NoInfer<Payload>>,
    response: Maker<NoInfer<Answer>>,
    onFailure: OnFailure<Failure>,
  ) => {
    type Run = { payload: Payload; outcome?: Promise<Outcome<Answer, Failure>> };
    let newest: Run;

    const perform = async (run: Run): Promise<Outcome<Answer, Failure>> => {
      const isWanted = remember();
      const instead = () => {
        if (!isWanted()) return VOID;
        if (run !== newest) return shallowEqual(run.payload, newest.payload) ? newest.outcome : VOID;
      };
      try {
        dispatchAction(request(run.payload));
        const answer = await ask(run.payload);
        const other = instead();
        if (other) return other;
        dispatchAction(response(answer));
        return answered(answer);
      } catch (failure) {
        const other = instead();
        if (other) return other;
        const action = onFailure(failure);
        reportIfBug(failure, action.type);
        isTaken(action);
        return failed(action.payload);
      }
    };

    return (payload: Payload) => {
      const run: Run = (newest = { payload });
      return (run.outcome = perform(run));
    };
  };
}

/** Dispatches, and says whether the slices took the action without an exception. */
function isTaken(action: UnknownAction) {
  try {
    dispatchAction(action);
    return true;
  } catch (bug) {
    reportBug(bug, action.type);
    return false;
  }
}

const isSignedIn = (): boolean => Boolean(getState().authReducer.loginData);

/** Says later whether the user who asked is still signed in. The calls of a user who was not go on. */
function rememberSubscriber() {
  return isSignedIn() ? rememberUser() : () => true;
}

function untilSignOut<Payload>(worker: Worker<Payload>): Worker<Payload> {
  return function* (action) {
    if (!isSignedIn()) return yield* worker(action);
    const [, signOut] = (yield race([call(worker, action), take(actionSignOut.type)])) as unknown[];
    if (signOut) settle(action, VOID);
  };
}

/** For a newcomer's data that must not become the next one's when it comes after he has left. */
export const untilForgotten = <Payload>(worker: Worker<Payload>): Worker<Payload> =>
  function* (action) {
    yield race([call(worker, action), take([actionSignOut.type, actionUserForgotten.type])]);
  };

const served = new Set<string>();

/** Whether a watcher answers this action: a request that a screen makes by itself has none. */
export const isServed = (type: string) => served.has(type);

function serve<Payload>(request: Request<Payload>, worker: Worker<Payload>, isLatest: boolean) {
  return fork(function* () {
    served.add(request.type);
    let last: { action: Action<Payload>; task: Task } | undefined;
    for (;;) {
      const action = (yield take(request.type)) as Action<Payload>;
      if (isLatest && last?.task.isRunning()) {
        handOver(last.action, action);
        last.task.cancel();
      }
      last = { action, task: (yield fork(work<Payload>, worker, action)) as Task };
    }
  } as () => Generator);
}

function handOver(older: Action<unknown>, newer: Action<unknown>) {
  if (older === newer) return;
  if (!shallowEqual(older.payload, newer.payload)) return settle(older, VOID);
  waiters.set(newer, [...(waiters.get(older) ?? []), ...(waiters.get(newer) ?? [])]);
}

function* work<Payload>(worker: Worker<Payload>, action: Action<Payload>): Generator {
  const tellers = (yield all((waiters.get(action) ?? []).map(waiter => fork(tell, waiter)))) as Task[];
  try {
    yield call(worker, action);
  } catch (bug) {
    // An exception that leaves a worker would end the root task, and with it every watcher of the app.
    reportBug(bug, action.type);
  }
  settle(action, failed());
  tellers.forEach(teller => teller.cancel());
}

function* tell({ response, error, settle }: Waiter): Generator {
  const { type, payload } = (yield take([response, error])) as UnknownAction;
  settle(type === response ? answered(payload) : failed(payload));
}
