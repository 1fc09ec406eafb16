import { answer, page, refuse } from '../answers';
import { form, oneOf, text } from '../fields';
import type { Person } from '../person';
import { get, post, site, type Call } from '../routes';

type Provider = Exclude<Person['loginProvider'], ''>;
export type Account = { provider: Provider; sub: string; email?: string; name: string };

/** Looks like a signed token, because the app reads what one says. */
const tokenOf = (account: Account) =>
  `social.${Buffer.from(JSON.stringify(account)).toString('base64url')}.unsigned`;

export const readAccount = (token: string): Account | undefined => {
  try {
    return JSON.parse(Buffer.from(token.split('.')[1], 'base64url').toString());
  } catch {
    return undefined;
  }
};

const newcomers: Record<Provider, Account> = {
  google: { provider: 'google', sub: '1', email: 'newcomer@example.com', name: 'New Comer' },
  facebook: { provider: 'facebook', sub: '2', name: 'New Comer without e-mail' },
  apple: { provider: 'apple', sub: '3', email: 'newcomer@example.com', name: 'New Comer' },
};

const withShortNames = (provider: Provider): Account[] => [
  { provider, sub: '4', email: 'zana@example.com', name: 'Zana' },
  { provider, sub: '5', email: 'nameless@example.com', name: '' },
];

/** The provider's own page, on which the user chooses an account. */
const signInPage =
  (provider: Provider) =>
  ({ state, query }: Call) => {
    const { redirect_uri, response_type, state: secret } = query;
    const sendBack = (fields: Record<string, string>) =>
      `${redirect_uri}${response_type === 'code' ? '?' : '#'}${new URLSearchParams({ ...fields, state: secret })}`;
    const known = state.people
      .filter(person => person.loginProvider === provider)
      .map(({ user, emailId, firstName, lastName }) => ({
        provider,
        sub: user,
        email: emailId,
        name: `${firstName} ${lastName}`,
      }));
    const links = [...known, newcomers[provider], ...withShortNames(provider)].map(account => {
      const [givenName, familyName] = account.name.split(' ');
      const name =
        provider === 'apple' && givenName ? { name: JSON.stringify({ givenName, familyName }) } : undefined;
      const kind = response_type === 'token' ? 'access_token' : response_type;
      return `<li><a href="${sendBack({ [kind]: tokenOf(account), ...name })}">${account.name || 'Without a name'}</a></li>`;
    });
    return page(
      `<meta name="viewport" content="width=device-width"><h1>Sign in with ${provider}</h1><ul>${links.join('')}</ul>
       <a href="${sendBack({ error: 'access_denied' })}">Cancel</a>`,
    );
  };

const owner = (token = '') => readAccount(token) ?? refuse(401, 'no token of the provider');

export const socialProviders = site('/outside', [
  get('/google/auth?redirect_uri={0}&response_type={1}&state={2}', signInPage('google')),
  post(
    '/google/token',
    form({ grant_type: oneOf('authorization_code'), code: text, code_verifier: text }),
    ({ body }) => ({ access_token: body.code, token_type: 'Bearer', expires_in: 3600 }),
  ),
  get('/google/userinfo', ({ headers }) => owner(headers.authorization?.replace('Bearer ', ''))),

  get('/facebook/dialog/oauth?redirect_uri={0}&response_type=token&state={1}', signInPage('facebook')),
  get('/facebook/me?fields={0}&access_token={1}', ({ params: [, token] }) => {
    const { sub, name, email } = owner(token);
    return answer(200, { id: sub, name, email });
  }),

  get('/apple/auth/authorize?redirect_uri={0}&response_type=id_token&state={1}', signInPage('apple')),
]);
