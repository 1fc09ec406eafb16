import { form, json, oneOf, text } from '../fields';
import { refuse } from '../answers';
import type { Person } from '../people';
import { gateway, get, post } from '../routes';

const mine = (id: string, me: Person) =>
  [me.emailId, me.user, me.phoneNo].includes(id) || refuse(403, 'the profile of somebody else');

/** The user service, as far as it knows the signed-in subscriber. */
export const profile = gateway('user', [
  get('/users/profile?userId={0}', ({ params: [id], me }) => {
    mine(id, me);
    const { emailId, languageCode, firstName, name2, name3, lastName, dob, externalID } = me;
    const displayName = encodeURIComponent(firstName);
    return { emailId, languageCode, firstName, name2, name3, lastName, dob, externalID, displayName };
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

export const accountDetails = gateway('onboarding', [
  post(
    '/onboarding/user/details',
    json({ email: text, msisdn: text, userId: text }),
    ({ me, body: { userId } }) => {
      mine(userId, me);
      return { kycDTO: me.kyc, deliveryDetailsDTO: me.delivery, order: me.order, autoRenewal: false };
    },
  ),
]);
