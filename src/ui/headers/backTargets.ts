import {
  ADD_ON_SELECTION,
  DELIVERY_CITY_SELECT,
  DELIVERY_DETAILS,
  DELIVERY_SELECT,
  ONBORDING_HOME_ROUTE_REVAMP,
  REGISTRATION_COMPLETED_ACKNOWLEDGEMENT,
} from '@/services/routes';
import { AppStorage } from '@/services/storage/AppStorage';
import { endGlobalSession, type Navigation } from './headerActions';

type Target = { route: string; onlyWithAddOnPage?: true; endsSession?: true };

const shared: Record<string, Target> = {
  onBoardingHome: { route: ONBORDING_HOME_ROUTE_REVAMP },
  addOns: { route: ADD_ON_SELECTION },
  orderTraking: { route: REGISTRATION_COMPLETED_ACKNOWLEDGEMENT },
  orderFailure: { route: REGISTRATION_COMPLETED_ACKNOWLEDGEMENT },
  orderCancelled: { route: ONBORDING_HOME_ROUTE_REVAMP },
};

/** Where "back" leads from a step of the journey, by the name that its screen gives. */
export const stepHeaderTargets: Record<string, Target> = {
  ...shared,
  deliveryDetails: { route: ADD_ON_SELECTION, onlyWithAddOnPage: true },
  backToDelivery: { route: DELIVERY_DETAILS, endsSession: true },
};

export const newHeaderTargets: Record<string, Target> = {
  ...shared,
  deliveryDetails: { route: DELIVERY_SELECT, onlyWithAddOnPage: true },
  backToDelivery: { route: DELIVERY_CITY_SELECT, endsSession: true },
};

/** Whether choosing add-ons is a step of the sign-up. */
export const readHasAddOnPage = async () => !!(await AppStorage.getShowAddOnPageOnSignUp());

export const goBackTo = (navigation: Navigation, target: Target | undefined, hasAddOnPage: boolean) => {
  if (!target || (target.onlyWithAddOnPage && !hasAddOnPage)) return navigation.goBack();
  navigation.navigate(target.route);
  if (target.endsSession) endGlobalSession();
};
