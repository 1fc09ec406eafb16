import { isLinePaid, readJourney } from '@/features/newLine/state/userSession';
import { USER_NOT_FOUND } from '@/services/constants/resultCodes';
import { errorBody } from '@/services/gateway/failure';
import { failed } from '@/services/state/outcome';
import { AppStorage } from '@/services/storage/AppStorage';
import { checkLineOrder } from './earlierPayments';

/**
 * Asked before the number or the plan of a line is given away. Nothing: go on. Void: its user would rather wait for a
 * payment. An error: his order is paid, or nobody could tell.
 */
export const checkOrderChange = async () => {
  const stopped = await checkLineOrder('changeOrder');
  if (stopped?.is === 'void' || !(await AppStorage.getAccountCreationFlag())) return stopped;
  // Cash, vouchers and another phone leave no record of a payment on this one: only the service knows.
  const journey = await readJourney({ userId: (await AppStorage.getUserId()) ?? '' });
  // A newcomer whom the services have forgotten has ordered nothing.
  if (journey.is === 'error' && errorBody(journey.error)?.error === USER_NOT_FOUND) return stopped;
  if (journey.is !== 'answer') return stopped ?? journey;
  const { userDetails } = journey.answer;
  // A newcomer whose number was sold before his payment arrived needs another one for his order.
  if (userDetails && !userDetails.phoneNo) return undefined;
  return stopped ?? (isLinePaid(journey.answer) ? failed('alreadyPaid') : undefined);
};
