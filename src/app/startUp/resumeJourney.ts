import type { UserSession } from '@/features/newLine/state/userSession';
import { putBackJourney } from '@/features/session/state/savedJourney';
import { navigationRef } from '@/services/navigation';
import { ONBORDING_HOME_ROUTE_REVAMP } from '@/services/routes';
import { getState } from '@/services/state/handle';
import { showStartUp } from './view';

/** The answer can come so late that the first screen is already there, and the user on the way. */
export const hasBegunSomethingElse = () => {
  if (!navigationRef.isReady()) return false;
  const { routes = [] } = navigationRef.getRootState() ?? {};
  const isAtFirstScreen = routes.length === 1 && routes[0].name === ONBORDING_HOME_ROUTE_REVAMP;
  return !isAtFirstScreen || Boolean(getState().journeyReducer.journeyType);
};

/** Shows an interrupted journey again. */
export const resumeJourney = async (session: UserSession) => {
  if (hasBegunSomethingElse()) return;
  const restored = await putBackJourney(session);
  if (!restored) return;
  if (navigationRef.isReady()) navigationRef.reset(restored);
  else showStartUp({ restored, isReady: true });
};
