import { randomUUID } from 'node:crypto';
import { answer } from '../answers';
import { anyText, json, oneOf, optional, text } from '../fields';
import { nameInConflict } from '../kivo';
import { journeyType } from '../newcomers';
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
      const owner = state.find(body.msisdn);
      if (owner && owner.user !== body.userId)
        return answer(409, { status: 'USER_ALREADY_EXISTS', errorMap: nameInConflict(state, owner) });
      const person = state.customer(body.userId?.trim() || `newcomer-${randomUUID()}`);
      person.phoneNo = body.msisdn;
      person.userContextHash = randomUUID();
      person.journey.journeyType = body.journeyType ?? person.journey.journeyType;
      return { userId: person.user, userContextHash: person.userContextHash };
    },
  ),
]);
