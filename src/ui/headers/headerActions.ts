import AsyncStorage from '@react-native-async-storage/async-storage';
import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import { zendeskOpenHelpCenter } from '@/services/helpCentre';
import { ONBORDING_HOME_ROUTE_REVAMP } from '@/services/routes';
import type { AppState } from '@/services/state/appState';
import { getState } from '@/services/state/handle';
import { NAVIGATION_LOGGED_IN_STATE } from '@/services/state/shell';

export type Navigation = Pick<
  NavigationProp<ParamListBase>,
  'goBack' | 'navigate' | 'reset' | 'getState' | 'getParent'
>;

type Actions = {
  /** Dispatches `actionSignOutRequest`. */
  signOut: () => void;
  /** Runs `clearUserSessionDetails`. */
  clearUserSession: () => void;
  /** Dispatches `saveGlobalSessionDisableState`. */
  endGlobalSession: () => void;
};

let actions: Actions | undefined;

/** The app hands in what headers need of the features, which the kit does not import. */
export const connectHeaderActions = (given: Actions) => {
  actions = given;
};

export const endGlobalSession = () => actions?.endGlobalSession();

export const openHelpCentre = () => zendeskOpenHelpCenter(getState().authReducer.loginData);

const ignoreFailure = () => {};

const isKnown = (navigation: Navigation | undefined, route: string): boolean =>
  !!navigation &&
  (navigation.getState().routeNames.includes(route) || isKnown(navigation.getParent(), route));

/** Leaves only the onboarding home. The signed-in app does not have that screen: there nothing happens. */
export const resetToOnboardingHome = (navigation: Navigation) => {
  if (!isKnown(navigation, ONBORDING_HOME_ROUTE_REVAMP)) return;
  navigation.reset({ index: 0, routes: [{ name: ONBORDING_HOME_ROUTE_REVAMP }] });
};

/** The sign-up record that a newcomer left unfinished. */
export const forgetAccountDraft = () => {
  AsyncStorage.removeItem('accountCreationDetails').catch(ignoreFailure);
};

/** What follows once a header has left its screen. A sign-out forgets everything itself. Nothing is waited for. */
export const signOutAfterLeaving = () => {
  if (getState().authReducer.loginData) actions?.signOut();
  else actions?.clearUserSession();
};

/** Whether the user waits for an order: a delivery tried again, or enough orders. */
export const useHasOrderInProgress = (leastOrders: 1 | 2) =>
  useSelector(({ userSessionReducer, deliveryDetailsReducer }: AppState) => {
    const session = userSessionReducer.response || userSessionReducer.sessionResponse;
    return (
      hasRetries(deliveryDetailsReducer.response) ||
      hasRetries(session?.deliveryDetailsDTO) ||
      (session?.orderListSize ?? 0) >= leastOrders
    );
  });

const hasRetries = (delivery?: { numberOfRetries?: number | null } | null) =>
  (delivery?.numberOfRetries ?? 0) >= 1;

/**
 * Whether a step of the journey offers to sign out: to everybody with an account, since he may remember that he has a
 * line, and to whoever waits for an order.
 */
export const useMaySignOut = (leastOrders: 1 | 2) => {
  const hasOrder = useHasOrderInProgress(leastOrders);
  const isNewcomerSignedIn = useSelector(
    ({ authReducer, navigationReducer }: AppState) =>
      Boolean(authReducer.loginData) && navigationReducer.navigationState !== NAVIGATION_LOGGED_IN_STATE,
  );
  return isNewcomerSignedIn || hasOrder;
};
