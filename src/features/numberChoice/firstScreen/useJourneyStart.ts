import { type JourneyType, setJourneyType } from '@/features/newLine/state/journey';
import { readSavedSession } from '@/features/newLine/state/userSession';
import { hasPaid, putBackJourney } from '@/features/session/state/savedJourney';
import { USER_NOT_FOUND } from '@/services/constants/resultCodes';
import { type HttpFailure, isWebPage } from '@/services/gateway/failure';
import { logError } from '@/services/logger';
import { type Navigation, useAppNavigation } from '@/services/navigation';
import { dispatchAction } from '@/services/state/handle';
import { answered, failed } from '@/services/state/outcome';
import { AppStorage } from '@/services/storage/AppStorage';
import { alertFailure } from '@/ui/alertFailure';
import { useRequest } from '@/ui/hooks/useRequest';

type Begin = (navigate: Navigation['navigate']) => Promise<void>;

/** The services also forget a newcomer when somebody else begins with the number that he was bringing along. */
const isWithoutJourney = (failure: unknown) => {
  const { status = 0, data } = (failure as HttpFailure).response ?? {};
  return data?.error === USER_NOT_FOUND || ([200, 204, 404].includes(status) && !isWebPage(data));
};

const findPaidJourney = async ({ userId }: { userId: string; begin: Begin }) => {
  const saved = await readSavedSession({ userId });
  if (saved.is === 'error' && isWithoutJourney(saved.error)) return answered(undefined);
  if (saved.is !== 'answer') return saved;
  if (!hasPaid(saved.answer)) return answered(undefined);
  const restored = await putBackJourney(saved.answer);
  return restored ? answered(restored) : failed();
};

/** Begins a journey, unless the user of this phone has paid for a line: a new number would take the place of his. */
export const useJourneyStart = () => {
  const navigation = useAppNavigation();
  const paidJourney = useRequest(findPaidJourney, {
    onAnswer: (restored, { begin }) => {
      if (restored) navigation.reset(restored);
      else begin(navigation.navigate).catch(logError);
    },
    onError: alertFailure,
  });

  const start = async (journeyType: JourneyType, begin: Begin) => {
    // From now on the start-up leaves a saved journey alone.
    dispatchAction(setJourneyType(journeyType));
    const userId = (await AppStorage.getUserId())?.trim();
    if (userId) await paidJourney.send({ userId, begin });
    else await begin(navigation.navigate);
  };

  return { start, isBusy: paidJourney.isBusy };
};
