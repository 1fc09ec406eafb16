import { isLinePaid, type UserSession } from '@/features/newLine/state/userSession';

/** What a new line can lack just before it is ordered, and again before it is paid. */
export type Obstacle = 'slotGone' | 'numberLost' | 'accountGone' | 'numberClaimed';

type Journey = Pick<UserSession, 'currentStage' | 'orderType' | 'orderDetailsDTO' | 'userDetails'>;

export const obstacleInJourney = (journey: Journey) => {
  if (isLinePaid(journey)) return 'alreadyPaid';
  return journey.userDetails && !journey.userDetails.phoneNo ? 'numberLost' : undefined;
};
