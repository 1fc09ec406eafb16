import { createAction } from '@reduxjs/toolkit';
import { actionSignOut } from '@/services/state/signOut';
import { asking, latest, send, watcher, withBody } from '@/services/state/tasks';
import { setOnline, startStore } from '@/testing/startStore';
import { dropHeldRequests, sendHeldRequests } from './heldRequests';

const request = createAction<number>('payRequest');
const response = createAction<string>('PAY_RESPONSE');
const error = createAction<unknown>('PAY_ERROR');
const pay = asking(request, response, error);

const startOffline = () => {
  const store = startStore();
  const server = jest.fn(async (_amount: number) => 'paid');
  store.run(watcher(latest(request, send(server, response, withBody(error)))));
  setOnline(false);
  return { ...store, server, held: () => store.getState().internetReducer.failedApiCalls };
};

test('while offline a request waits, in any letter case; a clear passes at once, whatever it is called', () => {
  const { dispatch, actions, held } = startOffline();
  dispatch(request(1));
  dispatch({ type: 'CART_CLEAR_REQUEST' });
  dispatch(request(2));

  expect(held()).toEqual([request(2), request(1)]);
  expect(actions).toContainEqual({ type: 'CART_CLEAR_REQUEST' });
});

test('a held payment is sent once, and its asker hears the answer', async () => {
  const { server, held } = startOffline();
  const outcome = pay(5000);
  sendHeldRequests();
  expect(held()).toHaveLength(1);

  setOnline(true);
  sendHeldRequests();
  sendHeldRequests();
  expect(await outcome).toEqual({ is: 'answer', answer: 'paid' });
  expect(server).toHaveBeenCalledTimes(1);
});

test.each(['dropped', 'signed out'])('a held payment ends as an error, and never goes out: %s', async end => {
  const { server, dispatch } = startOffline();
  const outcome = pay(5000);
  if (end === 'dropped') dropHeldRequests();
  else dispatch(actionSignOut());

  setOnline(true);
  sendHeldRequests();
  expect(await outcome).toEqual({ is: 'error' });
  expect(server).not.toHaveBeenCalled();
});
