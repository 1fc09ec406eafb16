import {
  createNavigationContainerRef,
  type ParamListBase,
  type RouteProp,
  useNavigation,
} from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import type { RouteName } from './routes';

/**
 * Each screen adds its own parameters, in its own file or in its feature's `routeParams.ts`. New ones are laid over
 * old ones: write `Value | undefined` in place of `?` for what must not linger, and every caller has to name it.
 *
 *     declare module '@/services/navigation' {
 *       interface RouteParams { ROAMING_DETAILS: { country: Country } }
 *     }
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface RouteParams {}

export type Routes = {
  [Name in RouteName]: Name extends keyof RouteParams ? RouteParams[Name] : object | undefined;
};

export type Navigation = StackNavigationProp<Routes>;
export type ScreenProps<Name extends RouteName> = { navigation: Navigation; route: RouteProp<Routes, Name> };

/** For hooks and views below a screen. */
export const useAppNavigation = () => useNavigation<Navigation>();

/** For code outside the screens. */
export const navigationRef = createNavigationContainerRef<ParamListBase>();
