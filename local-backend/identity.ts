import { createHmac, randomUUID } from 'node:crypto';
import { answer, refuse } from './answers';
import { form, oneOf, optional, text } from './fields';
import { trait, type Person } from './person';
import { post, site } from './routes';
import { memory, type State } from './state';

export const GUEST_CLIENT = 'app-client';
export const USER_CLIENT = 'qead-xyfjsr';

const secrets: Record<string, string | undefined> = {
  [GUEST_CLIENT]: process.env.EXPO_PUBLIC_CLIENT_SECRET || 'local-development',
};

const ACCESS_SECONDS = 5 * 60;
const REFRESH_SECONDS = 30 * 24 * 60 * 60;
/** How long a refresh token still holds after its first use: its answer may have been lost. */
const REPEAT_SECONDS = 60;
const LOCK_MINUTES = 30;
const FAILURES_UNTIL_LOCK = 5;

type Claims = {
  jti: string;
  typ: 'Bearer' | 'Refresh';
  iat: number;
  exp: number;
  /** The sign-in to which a token belongs: signing out ends all of its tokens. */
  sid: string;
  /** The client to which the token was issued. */
  azp: string;
  sub: string;
  email?: string;
  preferred_username?: string;
  name?: string;
};

// When used refresh tokens and ended sign-ins are over, by their ids. All other tokens hold by their signature alone,
// so that a phone stays signed in while the local backend restarts.
const ends = memory(() => new Map<string, number>());

const seconds = () => Math.floor(Date.now() / 1000);
const encode = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');
const sign = (content: string) => createHmac('sha256', 'local backend').update(content).digest('base64url');

const token = (claims: Claims) => {
  const content = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode(claims)}`;
  return `${content}.${sign(content)}`;
};

/** The claims of a token that still holds. */
export const readToken = (state: State, given: string, type: Claims['typ']): Claims | undefined => {
  const [head, claims, signature] = given.split('.');
  if (!signature || sign(`${head}.${claims}`) !== signature) return;
  const read: Claims = JSON.parse(Buffer.from(claims, 'base64url').toString());
  const end = Math.min(read.exp, ...[read.jti, read.sid].map(id => ends(state).get(id) ?? Infinity));
  return read.typ === type && seconds() < end ? read : undefined;
};

/** What the identity server answers to a sign-in, also to one by a social account. */
export const issueTokens = (client: string, person?: Person, sid: string = randomUUID()) => {
  const common = { iat: seconds(), sid, azp: client, sub: person?.user ?? 'service-account-app-client' };
  const owner = person && {
    email: person.emailId,
    preferred_username: person.emailId,
    name: `${person.firstName} ${person.lastName}`,
  };
  const make = (typ: Claims['typ'], lifetime: number) =>
    token({ jti: randomUUID(), typ, exp: seconds() + lifetime, ...common, ...owner });
  return {
    access_token: make('Bearer', ACCESS_SECONDS),
    expires_in: ACCESS_SECONDS,
    refresh_token: make('Refresh', REFRESH_SECONDS),
    refresh_expires_in: REFRESH_SECONDS,
    token_type: 'Bearer',
    scope: 'offline_access',
  };
};

/** How often the sign-in failed, and whether the account is locked for it. */
export const signInStatus = (person: Person) => {
  const isLockOver = Date.now() - person.lastFailure > LOCK_MINUTES * 60 * 1000;
  if (isLockOver) person.failedSignIns = 0;
  const { failedSignIns: numFailures, lastFailure } = person;
  return { numFailures, disabled: numFailures >= FAILURES_UNTIL_LOCK, lastFailure };
};

const invalidGrant = (error_description: string, status = 400) =>
  answer(status, { error: 'invalid_grant', error_description });

/** How often a new account is still unknown here. */
export const firstSignIn = trait(() => ({ refusals: 0 }));

const signIn = (state: State, username: string, password: string) => {
  const person = state.find(username);
  if (!person || firstSignIn(person).refusals-- > 0) return invalidGrant('Invalid user credentials', 401);
  if (signInStatus(person).disabled) return invalidGrant('Account disabled');
  if (person.password !== password) {
    person.failedSignIns += 1;
    person.lastFailure = Date.now();
    return invalidGrant('Invalid user credentials', 401);
  }
  person.failedSignIns = 0;
  return issueTokens(USER_CLIENT, person);
};

const refresh = (state: State, client: string, given: string) => {
  const claims = readToken(state, given, 'Refresh');
  if (!claims) return invalidGrant('Token is not active');
  if (claims.azp !== client)
    return invalidGrant('Invalid refresh token. Token client and authorized client do not match');
  if (!ends(state).has(claims.jti)) ends(state).set(claims.jti, seconds() + REPEAT_SECONDS);
  return issueTokens(client, state.find(claims.sub), claims.sid);
};

const address = '/realms/qelo/protocol/openid-connect';
const client = oneOf(GUEST_CLIENT, USER_CLIENT);

const tokenRequest = form({
  grant_type: oneOf('client_credentials', 'password', 'refresh_token'),
  client_id: client,
  client_secret: optional(text),
  username: optional(text),
  password: optional(text),
  refresh_token: optional(text),
});

export const identityServer = site('/keycloak', [
  post(`${address}/token`, tokenRequest, ({ state, body }) => {
    const { grant_type, client_id, client_secret, username, password, refresh_token } = body;
    if (client_secret !== secrets[client_id]) return refuse(401, `not the secret of the client ${client_id}`);
    if (grant_type === 'client_credentials' && client_id === GUEST_CLIENT) return issueTokens(client_id);
    if (grant_type === 'password' && username && password && client_id === USER_CLIENT) {
      return signIn(state, username, password);
    }
    if (grant_type === 'refresh_token' && refresh_token) return refresh(state, client_id, refresh_token);
    return refuse(400, `the grant "${grant_type}" lacks a field, or is not for the client ${client_id}`);
  }),

  post(`${address}/logout`, form({ client_id: client, refresh_token: text }), ({ state, body }) => {
    const claims = readToken(state, body.refresh_token, 'Refresh');
    if (!claims || claims.azp !== body.client_id) return invalidGrant('Invalid refresh token');
    ends(state).set(claims.sid, seconds());
    return answer(204);
  }),
]);
