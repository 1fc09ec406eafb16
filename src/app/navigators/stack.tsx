import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import type { Route } from '@react-navigation/native';
import type { ComponentType, ReactElement } from 'react';
import type { RouteName } from '@/services/routes';
import { features } from '../features';
import { PlainScreen } from './PlainScreen';

type Screens = Partial<Record<RouteName, () => ComponentType<any>>>;

const screens: Screens = Object.assign(
  {},
  ...Object.values(features).map(feature => (feature as { screens?: Screens }).screens),
);

const { Navigator, Screen } = createStackNavigator();

/** Every screen draws its own header. */
const noHeader: StackNavigationOptions = { headerShown: false };

const ownRules = (router: any) => ({
  /**
   * Asking for a route that is already in the stack brings it back to the top, with the new params laid over the old
   * ones; the screens above it close. "push" always adds.
   */
  getStateForAction: (state: unknown, action: any, options: unknown) =>
    router.getStateForAction(
      state,
      action.type === 'NAVIGATE'
        ? { ...action, payload: { ...action.payload, pop: true, merge: true } }
        : action,
      options,
    ),
  /** Other names mean another root: a page that both know must not stay open over a sign-in or sign-out. */
  getStateForRouteNamesChange: (_state: unknown, options: unknown) => router.getInitialState(options),
});

type StackProps = { children: ReactElement | ReactElement[]; screenOptions?: StackNavigationOptions };

export const Stack = ({ children, screenOptions }: StackProps) => (
  <Navigator screenOptions={{ ...noHeader, ...screenOptions }} UNSTABLE_router={ownRules}>
    {children}
  </Navigator>
);

type Options = StackNavigationOptions | ((screen: { route: Route<string> }) => StackNavigationOptions);
export type Entry = RouteName | [route: RouteName, options: Options];

/** The screen of a route: a plain page while there is none. */
export const loadScreen = (name: RouteName) => screens[name]?.() ?? PlainScreen;

/** The entries of a stack: each screen is loaded when it is first opened. */
export const entries = (list: Entry[], ownScreens: Screens = {}) =>
  list.map(entry => {
    const [name, options] = typeof entry === 'string' ? [entry] : entry;
    return (
      <Screen
        key={name}
        name={name}
        getComponent={ownScreens[name] ?? (() => loadScreen(name))}
        options={options}
      />
    );
  });
