import { issueTokens, USER_CLIENT } from '../local-backend/identity';
import { newcomer, type Progress } from '../local-backend/newcomers';
import { PASSWORD, type Difference, type Person } from '../local-backend/person';
import type { Phone, Start } from './harness';

export { PASSWORD };

/** Fills in the sign-in page and sends it. */
export const signIn = async (phone: Phone, name: string, password = PASSWORD) => {
  await phone.type('loginEmailId', name);
  await phone.type('loginPwdId', password);
  await phone.press('loginLoginBtnId');
};

/** A stored password is not in its field: dots stand for it. */
export const isPasswordFilledIn = async (phone: Phone) =>
  (await phone.find('loginPwdId').getAttribute('placeholder')) === '••••••••';

export const isSignedIn = (phone: Phone) => phone.shows('HomeTabRouteID');

/** Signs a subscriber in from the first screen. */
export const signInFromStart = async (phone: Phone, number: string) => {
  await phone.press('onboardingloginBtnId');
  await signIn(phone, number);
};

/** Opens the app on a new phone and signs in as a user does. */
export const signInAs = async (phone: Phone, number: string, start?: Start) => {
  await phone.open(start);
  await signInFromStart(phone, number);
};

const LOGGED_IN = 3;

/** A slice as the first build has stored it, with each field as a JSON text: later ones take it from there. */
const storedSlice = (fields: object) =>
  JSON.stringify(
    Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, JSON.stringify(value)])),
  );

const sessionOf = (person: Person) => {
  const loginData = issueTokens(USER_CLIENT, person);
  return {
    qelo_access_token: loginData.access_token,
    qelo_refresh_token: loginData.refresh_token,
    'persist:auth': storedSlice({ loginData }),
  };
};

/** Opens the app on a phone on which somebody is still signed in: a subscriber comes home, a newcomer goes on. */
export const openAs = async (phone: Phone, id: string, start: Start = {}) => {
  const { state } = phone.backend;
  const person = state.find(id) ?? state.people.find(({ phoneNo }) => phoneNo === id);
  if (!person) throw new Error(`The local backend knows nobody as ${id}.`);
  const stored: Start['stored'] =
    person.registration === 'ACTIVATED'
      ? { 'persist:navigation': storedSlice({ navigationState: LOGGED_IN }) }
      : { USER_ID: person.user };
  const secrets = {
    ...(person.registration && sessionOf(person)),
    ...(person.userContextHash && { USER_CONTEXT_HASH: person.userContextHash }),
  };
  await phone.open({
    ...start,
    stored: { ...stored, ...start.stored },
    secrets: { ...secrets, ...start.secrets },
  });
  return person;
};

/** Opens the app of a newcomer who has come as far as a stage. It gives his record at the backend. */
export const openAsNewcomer = (
  phone: Phone,
  progress: Progress,
  start?: Start,
  ...differences: Difference[]
) => {
  const seed = newcomer('7801234567', 'Lana Hawre Jalal Sharif', '', progress, ...differences);
  return openAs(phone, phone.backend.state.add(seed).phoneNo, start);
};

/** Chooses an account on the provider's page, which opens in a window of its own. */
export const choose = async (phone: Phone, button: string, account: string) => {
  const [page] = await Promise.all([phone.page.waitForEvent('popup'), phone.press(button)]);
  await page.getByText(account).click();
};

/** Opens Home with every invitation. They come in the order of their answers: here the partner apps first. */
export const openWithInvitations = async (phone: Phone) => {
  const release = phone.backend.hold({ path: '/usagedetails/' });
  await openAs(phone, '7701000027');
  await phone.until(() => phone.backend.received('/bundle/offer').some(({ status }) => status));
  release();
};
