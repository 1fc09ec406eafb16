import { randomUUID } from 'node:crypto';
import { answer } from '../answers';
import { anyText, json, oneOf, optional, text } from '../fields';
import { journeyType, newcomers } from '../newcomers';
import { gateway, post } from '../routes';

/** The user service, as far as it knows people by nothing but a chosen number. */
export const newcomer = gateway('user', [
  post(
    '/user/msisdn/mapping/v3',
    json({
      language: oneOf('en', 'ar', 'ku'),
      city: optional(anyText),
      journeyType: optional(journeyType),
      msisdn: text,
      registrationId: text,
      userId: optional(anyText),
    }),
    ({ state, body }) => {
      if (state.find(body.msisdn)) return answer(409, { status: 'USER_ALREADY_EXISTS', errorMap: {} });
      const userId = body.userId || `newcomer-${randomUUID()}`;
      const userContextHash = randomUUID();
      newcomers(state).set(userId, { ...body, userId, userContextHash });
      return { userId, userContextHash };
    },
  ),
]);
