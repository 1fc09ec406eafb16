import { answer, refuse } from '../answers';
import { isRightCode, sendCode, useUpCode } from '../codes';
import { json, jsonOf, listOf, oneOf, text } from '../fields';
import { issueTokens, signInStatus, USER_CLIENT } from '../identity';
import { readAccount } from '../outside/socialProviders';
import { hasFormOfPassword } from '../person';
import { provision } from '../provisioning';
import { gateway, get, post, put, site, type Service } from '../routes';

const notFound = () => answer(404, { status: 'NOT_FOUND', error: '[user-details] User Not Found' });

export const user = gateway('user', [
  get('/user/account/status?username={0}', ({ state, params: [username] }) => {
    const person = state.find(username);
    // A stranger learns nothing from it.
    if (!person) return { disabled: false, numFailures: 0 };
    const status = signInStatus(person);
    return status.disabled ? answer(403, { error: 'app_login_status_user_disabled', ...status }) : status;
  }),

  get('/user/auth/broker/{0}/token?code={1}', ({ state, params: [provider, token] }) => {
    const account = readAccount(token);
    if (account?.provider !== provider) return answer(400, { status: 'INVALID_REQUEST' });
    // Without an address the app has made one of the account's id.
    const isOwn = (address: string) =>
      account.email ? address === account.email : address.startsWith(`${account.sub}@`);
    const person = state.people.find(
      ({ emailId, loginProvider }) => loginProvider === provider && isOwn(emailId),
    );
    return person ? issueTokens(USER_CLIENT, person) : notFound();
  }),

  get('/user/details?id={0}', ({ state, params: [id] }) => {
    const person = state.find(id);
    if (!person) return notFound();
    provision(state, person);
    const { emailId, phoneNo, activationStatus, loginProvider, firstName, lastName } = person;
    return { user: person.user, emailId, phoneNo, activationStatus, loginProvider, firstName, lastName };
  }),

  post('/user/account/forgotpasswordv2', json({ username: text }), ({ state, body: { username } }) => {
    const person = state.find(username);
    if (!person) return notFound();
    const { emailId, phoneNo } = person;
    sendCode(state, username.includes('@') ? emailId : phoneNo);
    return { emailId, phoneNo, iamUserId: `iam-${person.user}`, user: person.user };
  }),

  put(
    '/user/{0}/resetpassword',
    json({ type: oneOf('password'), temporary: oneOf(false), value: text, username: text, otp: text }),
    ({ state, params: [iamUserId], body: { value, username, otp }, headers }) => {
      const person = state.find(username);
      if (!person || iamUserId !== `iam-${person.user}` || headers['x-user-context'] !== person.user) {
        return refuse(400, 'the name, the id and the user context are not of the same person');
      }
      if (!isRightCode(state, username, otp)) return answer(400, { status: 'OTP_MISMATCH' });
      if (!hasFormOfPassword(value)) return refuse(400, 'the app must not let this password pass');
      useUpCode(state, username);
      Object.assign(person, { password: value, loginProvider: '', failedSignIns: 0 });
      return answer(204);
    },
  ),

  put(
    '/user/{0}/password',
    { ...jsonOf(listOf(oneOf('UPDATE_PASSWORD'))), type: 'application/x-www-form-urlencoded' },
    ({ params: [id], me }) => (id === me.user ? answer(204) : refuse(403, 'the id of somebody else')),
  ),
]);

/** The part of the identity server where a user changes the own password. */
export const credentials: Service = {
  ...site('/keycloak/realms/qelo/account/credentials', [
    post(
      '/password',
      json({ currentPassword: text, newPassword: text, confirmation: text }),
      ({ me, body: { currentPassword, newPassword, confirmation } }) => {
        if (newPassword !== confirmation || !hasFormOfPassword(newPassword)) {
          return refuse(400, 'the app must not let this password pass');
        }
        if (currentPassword !== me.password) {
          return answer(400, { errorMessage: 'invalidPasswordExistingMessage' });
        }
        me.password = newPassword;
        return answer(204);
      },
    ),
  ]),
  needsToken: true,
};
