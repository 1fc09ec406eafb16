import { type JourneyType, setJourneyType } from '@/features/newLine/state/journey';
import { readSignUpRecord } from '@/features/newLine/state/signUpRecord';
import { readSavedSession, type UserSession, withPayment } from '@/features/newLine/state/userSession';
import { findAccountHolder, hasAccount, putBackJourney } from '@/features/session/state/savedJourney';
import { USER_NOT_FOUND } from '@/services/constants/resultCodes';
import { errorBody } from '@/services/gateway/failure';
import { logError } from '@/services/logger';
import { type Navigation, useAppNavigation } from '@/services/navigation';
import { dispatchAction } from '@/services/state/handle';
import { answered, failed } from '@/services/state/outcome';
import { SERVICE_PATIENCE, withTimeLimit } from '@/services/timeLimit';
import { alertFailure } from '@/ui/alertFailure';
import { useRequest } from '@/ui/hooks/useRequest';

type Begin = (navigate: Navigation['navigate']) => Promise<void>;
type Start = { userId: string; begin: Begin };

/**
 * The calls that tell of an account's stage may all have failed. Then its number is still there to go on with, in the
 * journey of the sign-up, whatever he presses by now. Only this phone knows that one: the services may have the journey
 * with which he began, before he brought his Kivo number along. He would lose it there, so none is guessed.
 */
const withStage = async (session: UserSession): Promise<UserSession> => {
  if (session.currentStage) return session;
  const { journeyType } = await readSignUpRecord();
  return withPayment({ ...session, currentStage: 'SELECT_MSISDN', journeyType: journeyType || undefined });
};

const findJourney = async ({ userId }: Start) => {
  const saved = await withTimeLimit(readSavedSession({ userId }), SERVICE_PATIENCE).catch(() => failed());
  // The services forget a newcomer when somebody else begins with the number that he was bringing along.
  if (saved.is === 'error' && errorBody(saved.error)?.error === USER_NOT_FOUND) return answered(undefined);
  if (saved.is !== 'answer') return saved;
  if (!hasAccount(saved.answer)) return answered(undefined);
  const restored = await putBackJourney(await withStage(saved.answer));
  return restored ? answered(restored) : failed();
};

/**
 * Begins a journey, unless the user of this phone has an account: his goes on, since a new number would take the place
 * of the one that he may have paid for, and nobody can register twice.
 */
export const useJourneyStart = () => {
  const navigation = useAppNavigation();
  const journey = useRequest(findJourney, {
    onAnswer: (restored, { begin }) => {
      if (restored) navigation.reset(restored);
      else begin(navigation.navigate).catch(logError);
    },
    onError: alertFailure,
  });

  const start = async (journeyType: JourneyType, begin: Begin) => {
    // From now on the start-up leaves a saved journey alone.
    dispatchAction(setJourneyType(journeyType));
    const userId = await findAccountHolder();
    if (userId) await journey.send({ userId, begin });
    else await begin(navigation.navigate);
  };

  return { start, isBusy: journey.isBusy };
};
