import { fetchUserSession } from '@/features/newLine/state/userSession';
import { isAfterPayment } from '@/features/session/state/milestones';
import { USER_NOT_FOUND } from '@/services/constants/resultCodes';
import { errorBody } from '@/services/gateway/failure';
import { failed } from '@/services/state/outcome';
import { attempt } from '@/services/state/tasks';
import { AppStorage } from '@/services/storage/AppStorage';

const readJourney = attempt((userId: string) => fetchUserSession({ userId }));

/** Cash, vouchers and another phone leave no record of a payment on this one: only the service knows. */
export const findPaidOrder = async () => {
  if (!(await AppStorage.getAccountCreationFlag())) return undefined;
  const journey = await readJourney((await AppStorage.getUserId()) ?? '');
  // A newcomer whom the services have forgotten has ordered nothing.
  if (journey.is === 'error' && errorBody(journey.error)?.error === USER_NOT_FOUND) return undefined;
  if (journey.is !== 'answer') return journey;
  const { currentStage = '', userDetails } = journey.answer;
  // A newcomer whose number was given away before his payment arrived needs another one.
  const needsNumber = userDetails && !userDetails.phoneNo;
  return isAfterPayment(currentStage) && !needsNumber ? failed('alreadyPaid') : undefined;
};
