import type { Route } from '@react-navigation/native';
import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import type { ComponentType, ReactElement } from 'react';
import type { ONBORDING_HOME_ROUTE_REVAMP } from '@/services/routes';
import { ScreenBoundary } from '@/ui/screens/ScreenBoundary';
import type { LaterRoute } from '../laterScreens/all';
import { CardRest } from './CardRest';
import { RouteScreen } from './RouteScreen';

const { Navigator, Screen } = createStackNavigator();

/** Every screen draws its own header. */
const noHeader: StackNavigationOptions = { headerShown: false };

/** In a browser a card would grow with its content, in a page that can't scroll. An own `cardStyle` starts from this. */
export const fullCard = { flex: 1 };

export const withBoundary = ({ children }: { children: ReactElement }) => (
  <ScreenBoundary>{children}</ScreenBoundary>
);

const asCard = ({ children }: { children: ReactElement }) => (
  <>
    <ScreenBoundary>{children}</ScreenBoundary>
    <CardRest />
  </>
);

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
  <Navigator
    screenOptions={{ ...noHeader, cardStyle: fullCard, ...screenOptions }}
    screenLayout={asCard}
    UNSTABLE_router={ownRules}
  >
    {children}
  </Navigator>
);

type Options = StackNavigationOptions | ((screen: { route: Route<string> }) => StackNavigationOptions);
type Shown = LaterRoute | typeof ONBORDING_HOME_ROUTE_REVAMP;
export type Entry = Shown | [route: Shown, options: Options];

/** The entries of a stack. Each shows the screen that a feature names for its route. */
export const entries = (list: Entry[], component: ComponentType<any> = RouteScreen) =>
  list.map(entry => {
    const [name, options] = typeof entry === 'string' ? [entry] : entry;
    return <Screen key={name} name={name} component={component} options={options} />;
  });
