import { profileAnswer } from '../additions';
import { form, oneOf, text } from '../fields';
import { mine } from '../person';
import { gateway, get, post } from '../routes';

/** The user service, as far as it knows the signed-in subscriber. */
export const profile = gateway('user', [
  get('/users/profile?userId={0}', ({ params: [id], me, state }) => {
    mine(id, me);
    const { emailId, languageCode, firstName, name2, name3, lastName, dob, externalID } = me;
    const displayName = encodeURI(firstName);
    const known = { emailId, languageCode, firstName, name2, name3, lastName, dob, externalID, displayName };
    return profileAnswer.complete(known, me, state);
  }),

  post(
    '/users/preferences',
    form({ userId: text, languageCode: oneOf('en', 'ar', 'ku') }),
    ({ me, body: { userId, languageCode } }) => {
      mine(userId, me);
      me.languageCode = languageCode;
      return {};
    },
  ),
]);
