import type { IncomingHttpHeaders } from 'node:http';
import { answer, refuse } from './answers';
import { anything, flag, json, number, oneOf, optional, text } from './fields';
import { allToTry } from './hints';
import { setStep, STEPS } from './orderWalk';
import { get, post, site } from './routes';

export type Steering = {
  /** A part of the address: '/master/securekey'. */
  path: string;
  method?: string;
  /** How many milliseconds to wait. Without a status or body the usual answer follows. */
  delay?: number;
  status?: number;
  body?: unknown;
  /** Closes the connection without carrying the call out. */
  hangUp?: boolean;
  /** Carries the call out, and then closes the connection: the money has moved, and the app is not told. */
  loseAnswer?: boolean;
  /** Until the next reset, not just for one call. */
  always?: boolean;
};

export type Received = {
  method: string;
  /** With the query. */
  path: string;
  headers: IncomingHttpHeaders;
  body: string;
  status?: number;
  /** Why the call is against the rules of the service. */
  refusal?: string;
};

type Control = {
  steer: (steering: Steering) => void;
  received: (path?: string) => Received[];
  reset: () => void;
};

const steering = json({
  path: text,
  method: optional(text),
  delay: optional(number),
  status: optional(number),
  body: optional(anything),
  hangUp: optional(flag),
  loseAnswer: optional(flag),
  always: optional(flag),
});

const orderStep = json({ step: optional(oneOf(...STEPS)), isHeld: optional(flag) });

/**
 * Controls over HTTP a back end that `npm start` runs. Only its own machine is answered:
 *
 *     curl localhost:4180/control/steer -H 'Content-Type: application/json' \
 *       -d '{"path": "/product/catalog/v3", "status": 500, "always": true}'
 */
export const controlRoutes = (control: Control) =>
  site('/control', [
    post('/steer', steering, ({ body }) => {
      control.steer(body);
      return answer(204);
    }),
    post('/reset', () => {
      control.reset();
      return answer(204);
    }),
    post('/order/{0}', orderStep, ({ state, params: [id], body }) => {
      setStep(state, state.find(id) ?? refuse(404, `nobody is ${id}`), body.step, body.isHeld);
      return answer(204);
    }),
    get('/hints', ({ state }) =>
      answer(200, allToTry(state), { 'content-type': 'text/plain; charset=utf-8' }),
    ),
    get('/received', ({ query }) => control.received(query.path)),
    get('/book/{0}', ({ state, params: [id] }) => state.book.of(id)),
  ]);
