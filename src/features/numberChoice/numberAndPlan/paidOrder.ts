import { fetchUserSession } from '@/features/newLine/state/userSession';
import { failed } from '@/services/state/outcome';
import { attempt } from '@/services/state/tasks';
import { AppStorage } from '@/services/storage/AppStorage';

const readJourney = attempt((userId: string) => fetchUserSession({ userId }));

/** Cash, vouchers and another phone leave no record of a payment on this one: only the service knows. */
export const findPaidOrder = async () => {
  if (!(await AppStorage.getAccountCreationFlag())) return undefined;
  const journey = await readJourney((await AppStorage.getUserId()) ?? '');
  if (journey.is !== 'answer') return journey;
  return journey.answer.currentStage === 'CONFIRM_PAYMENT' ? failed('alreadyPaid') : undefined;
};
