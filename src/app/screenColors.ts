import type { NavigationState } from '@react-navigation/native';
import * as routes from '@/services/routes';

/** The screens that choose the colour below them themselves. */
const ownBottom: string[] = [
  routes.ONBORDING_HOME_ROUTE,
  routes.QELO_SIM_SCANNING_SCREEN,
  routes.MSISDN_PLAN_SELECTION,
  routes.ONBORDING_HOME_ROUTE_REVAMP,
  routes.PLAN_SELECTION_NEW,
  routes.LOCATION_PERMISSION_SCREEN,
  routes.YOUR_LOCATION_SCREEN,
  routes.CHECKOUT_SUMMARY,
  routes.CHOOSE_MY_OWN_NUMBER,
  routes.CONFIRM_MY_OWN_NUMBER,
  routes.EXTRA_DELIVERY_DETAILS,
  routes.DELIVERY_DETAILS,
  routes.SUGGESTED_DELIVERY,
  routes.ACCOUNT_CREATION,
  routes.ACCOUNT_CREATION_MAIN,
  routes.ACCOUNT_CREATION_MAIN_APPLE_CONFIRMATION,
  routes.ACCOUNT_CREATION_MNP_CONFIRM_DETAIL,
  routes.PASSWORD_CREATION,
  routes.PAYMENT_OPTIONS,
  routes.DELIVERY_SELECT,
  routes.CANCEL_ORDER,
  routes.REGISTRATION_COMPLETED_ACKNOWLEDGEMENT,
  routes.DELIVERY_TRACKING_ROUTE_ONBOARDING,
  routes.ABOUT_NEW,
  routes.DELIVERY_CITY_SELECT,
  routes.VOTE_YOUR_CITY,
  routes.STORE_LISTING,
  routes.INPUT_KIVO_NUMBER,
  routes.INPUT_KIVO_AGREEMENT,
  routes.INPUT_KIVO_OTP_VALIDATOR,
  routes.INPUT_KIVO_MNP_ERROR_PAGE,
  routes.PROFILE_CHECK,
  routes.EDIT_PROFILE,
  routes.ORDER_FAILURE_REVAMP,
];

const TOP_UP_TAB = 2;

type Open = Pick<NavigationState, 'routes'>;

const onTop = ({ routes: open }: Open) => open[open.length - 1];

/** Who chooses the colour below the screens. */
export type BottomOwner = 'tabs' | 'screen' | 'nobody';

export const ownerOfBottom = (state: Open): BottomOwner => {
  const { name, state: inside } = onTop(state);
  if (name === routes.HOME_SCREEN_ROUTE && (inside?.index ?? TOP_UP_TAB) !== TOP_UP_TAB) return 'tabs';
  return ownBottom.includes(name) ? 'screen' : 'nobody';
};
