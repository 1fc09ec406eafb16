import { createAction } from '@reduxjs/toolkit';
import { signedIn, startStore } from '@/testing/startStore';
import { actionSignOut } from './signOut';
import { asking, lasting, latest, send, serverCall, watcher, withBody } from './tasks';

const request = createAction<string>('READ_REQUEST');
const response = createAction<string>('READ_RESPONSE');
const error = createAction<unknown>('READ_ERROR');

const start = (way: string, isLasting = false) => {
  const store = startStore(signedIn);
  const calls: { answer: (text: string) => void; fail: (failure: unknown) => void }[] = [];
  const server = (_asked: string) => new Promise<string>((answer, fail) => calls.push({ answer, fail }));
  const kind = isLasting ? lasting : { latest, serverCall };
  if (way === 'asking') store.run(watcher(kind.latest(request, send(server, response, withBody(error)))));
  const read =
    way === 'asking'
      ? asking(request, response, error)
      : kind.serverCall(server, request, response, withBody(error));
  const results = () => store.actions.filter(action => response.match(action) || error.match(action));
  return { ...store, calls, read, results };
};

describe.each(['asking', 'serverCall'])('%s', way => {
  test('a failure gives what its error action carries', async () => {
    const { calls, read } = start(way);
    const outcome = read('a');
    calls[0].fail({ response: { status: 400, data: 'refused' } });
    expect(await outcome).toEqual({ is: 'error', error: 'refused' });
  });

  test.each([
    ['the same', 'a', { is: 'answer', answer: 'new' }],
    ['something else', 'b', { is: 'void' }],
  ])('of two reads only the newer one counts, when it asks for %s', async (_, asked, olderOutcome) => {
    const { calls, read, results } = start(way);
    const [older, newer] = [read('a'), read(asked)];
    calls[1].answer('new');
    expect(await newer).toEqual({ is: 'answer', answer: 'new' });
    calls[0].answer('old');
    expect(await older).toEqual(olderOutcome);
    expect(results()).toEqual([response('new')]);
  });

  test.each([
    [false, { is: 'void' }, []],
    [true, { is: 'answer', answer: 'late' }, [response('late')]],
  ])('an answer after a sign-out counts only when lasting (%s)', async (isLasting, expected, actions) => {
    const { calls, read, results, dispatch } = start(way, isLasting);
    const outcome = read('a');
    dispatch(actionSignOut());
    calls[0].answer('late');
    expect(await outcome).toEqual(expected);
    expect(results()).toEqual(actions);
  });

  test('an answer that its slice cannot take ends as an error', async () => {
    const { calls, read, replaceReducer, getState } = start(way);
    const state = getState();
    replaceReducer((_, action) => {
      if (response.match(action)) throw new TypeError('odd answer');
      return state;
    });
    const outcome = read('a');
    calls[0].answer('odd');
    expect((await outcome).is).toBe('error');
  });
});
