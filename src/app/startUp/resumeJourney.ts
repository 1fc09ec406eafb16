import { deliveryDetailResponse } from '@/features/delivery/state/delivery';
import { setJourneyType } from '@/features/newLine/state/journey';
import { saveGlobalSessionEnableState, type UserSession } from '@/features/newLine/state/userSession';
import { setSelectedCityData } from '@/features/numberChoice/state/city';
import { getScreenNameFromMilestone } from '@/features/session/state/milestones';
import { getNavigationState } from '@/features/session/state/restoreNavigation';
import { navigationRef } from '@/services/navigation';
import { ONBORDING_HOME_ROUTE_REVAMP } from '@/services/routes';
import { dispatchAction, getState } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { showStartUp } from './view';

/** The answer can come so late that the first screen is already there, and the user on the way. */
export const hasBegunSomethingElse = () => {
  if (!navigationRef.isReady()) return false;
  const { routes = [] } = navigationRef.getRootState() ?? {};
  const isAtFirstScreen = routes.length === 1 && routes[0].name === ONBORDING_HOME_ROUTE_REVAMP;
  return !isAtFirstScreen || Boolean(getState().journeyReducer.journeyType);
};

/** Puts an interrupted journey back into the store and rebuilds its stack. */
export const resumeJourney = async (session: UserSession) => {
  const { currentStage, journeyType, userDetails, cityDTO, deliveryDetailsDTO } = session;
  if (!currentStage || !journeyType || hasBegunSomethingElse()) return;

  const resumeAt = await getScreenNameFromMilestone(session);
  const isAccountCreated = userDetails?.userRegistrationStage === 'OTP_VERIFIED';
  if (isAccountCreated) AppStorage.setAccountCreationFlag();
  const restored = await getNavigationState(journeyType, resumeAt, isAccountCreated, session);

  dispatchAction(saveGlobalSessionEnableState());
  dispatchAction(setJourneyType(journeyType));
  if (cityDTO !== null) dispatchAction(setSelectedCityData(cityDTO ?? {}));
  if (deliveryDetailsDTO !== null) dispatchAction(deliveryDetailResponse(deliveryDetailsDTO ?? {}));

  if (navigationRef.isReady()) navigationRef.reset(restored);
  else showStartUp({ restored, isReady: true });
};
