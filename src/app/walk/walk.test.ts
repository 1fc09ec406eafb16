/**
 * Runs the phones' code as an app: signs in at the local backend and opens every screen of every navigator. It fails
 * on a throw, a console error, a refused call, and text outside `Text`.
 * A screen that needs parameters or a certain user is named in its feature's `visits.ts`.
 */
import { existsSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import type { NavigationState } from '@react-navigation/native';
import type { RouteName } from '@/services/routes';
import type { Visits } from '@/services/visits';
import { startBackend, type Backend } from './backend';
import { startApp, type App } from './phone';

const SUBSCRIBER = '7701000001';
const NEWCOMER = '7701001401';

const features = join(__dirname, '../../features');
const ofAllFeatures = (name: string) =>
  Object.assign(
    {},
    ...readdirSync(features)
      .map(feature => join(features, feature, `${name}.ts`))
      .filter(existsSync)
      .map(file => require(file)[name]),
  );

const visits: Visits = ofAllFeatures('visits');
const usualUsers = [SUBSCRIBER, NEWCOMER];
const users = new Set([...usualUsers, ...Object.values(visits).flatMap(({ as }) => as ?? [])]);

const screenNames = () => Object.keys(ofAllFeatures('screens')).map(name => name.replace('home/', ''));
const navigation = () => require('@/services/navigation').navigationRef;
const opened = new Set<string>();

/** The navigators that are in front, from the outermost in. */
const inFront = (state: NavigationState | undefined = navigation().getRootState()): NavigationState[] => {
  const inner = state?.routes[state.index].state as NavigationState | undefined;
  return state ? [state, ...(inner ? inFront(inner) : [])] : [];
};

const signIn = async (app: App, number: string) => {
  await app.press('onboardingloginBtnId');
  await app.type('loginEmailId', number);
  await app.type('loginPwdId', 'Tazu2024');
  await app.press('loginLoginBtnId');
  await app.until(() => navigation().isReady() && navigation().getCurrentRoute().name !== 'LOGIN_ROUTE');
  await app.settle();
};

/** Opens each route of the navigator at this depth, and those of the navigators that it finds in them. */
const walk = async (app: App, isWanted: (route: RouteName) => boolean, depth = 0) => {
  const start = navigation().getRootState();
  const { key, routeNames } = inFront()[depth];
  for (const name of (routeNames as RouteName[]).filter(isWanted)) {
    app.isAt(name);
    navigation().dispatch({ type: 'NAVIGATE', payload: { name, params: visits[name]?.params }, target: key });
    await app.settle();
    opened.add(name);
    const [own, inner] = inFront().slice(depth);
    if (inner && own.routes[own.index].name === name) await walk(app, isWanted, depth + 1);
    navigation().resetRoot(start);
    await app.until(() => inFront()[depth]?.key === key);
  }
};

let backend: Backend;
beforeAll(async () => void (backend = await startBackend()));
afterAll(() => backend.stop());

test.each([...users])('the screens open for %s', async user => {
  await backend.reset();
  const app = startApp(backend);
  const screens = screenNames();
  // What is no feature's screen may be a navigator.
  const isWanted = (route: RouteName) =>
    !screens.includes(route) || (visits[route]?.as ? visits[route].as === user : usualUsers.includes(user));
  const failure = await signIn(app, user)
    .then(() => walk(app, isWanted))
    .catch(String);
  expect([...(await app.close()), ...(failure ? [failure] : [])]).toEqual([]);
});

test('no screen was left out', () => {
  expect(screenNames().filter(name => !opened.has(name))).toEqual([]);
});
