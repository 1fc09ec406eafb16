import type { UnknownAction } from 'redux';
import { call, delay, fork, take, takeLeading } from 'redux-saga/effects';
import { useCart } from '@/features/checkout/cart';
import { deliveryDetailResponse } from '@/features/delivery/delivery';
import { setJourneyType } from '@/features/newLine/journey';
import {
  getUserSessionError,
  getUserSessionResponse,
  saveGlobalSessionEnableState,
  type UserSession,
} from '@/features/newLine/userSession';
import { setSelectedCityData } from '@/features/numberChoice/city';
import {
  handleGetResponseErrorForPlanOffer,
  handleGetResponseErrorForPlanSelectionV2,
  handleGetResponseForPlanOffer,
  handleGetResponseForPlanSelectionV2,
} from '@/features/plans/catalogue';
import { getScreenNameFromMilestone } from '@/features/session/milestones';
import { getNavigationState } from '@/features/session/restoreNavigation';
import { isConnected } from '@/services/device/network';
import { logError } from '@/services/logger';
import { navigationRef } from '@/services/navigation';
import { ONBORDING_HOME_ROUTE_REVAMP } from '@/services/routes';
import { dispatchAction } from '@/services/state/handle';
import { every, watcher } from '@/services/state/tasks';
import { AppStorage } from '@/services/storage/AppStorage';
import { askForCatalogue, finishStartUp } from './startUp';
import { isStartUpFinished, showStartUp } from './view';

/** Puts an interrupted journey back into the store and rebuilds its stack. */
const resumeJourney = async (session: UserSession) => {
  const { currentStage, journeyType, userDetails, cityDTO, deliveryDetailsDTO } = session;
  if (!currentStage || !journeyType) return;

  const resumeAt = await getScreenNameFromMilestone(session);
  const isAccountCreated = userDetails?.userRegistrationStage === 'OTP_VERIFIED';
  if (isAccountCreated) AppStorage.setAccountCreationFlag();
  const restored = await getNavigationState(journeyType, resumeAt, isAccountCreated, session);

  dispatchAction(saveGlobalSessionEnableState());
  dispatchAction(setJourneyType(journeyType));
  if (cityDTO !== null) dispatchAction(setSelectedCityData(cityDTO ?? {}));
  if (deliveryDetailsDTO !== null) dispatchAction(deliveryDetailResponse(deliveryDetailsDTO ?? {}));

  if (!isStartUpFinished()) showStartUp({ restored, isReady: true });
  else if (isAtFirstScreen()) navigationRef.reset(restored);
};

/** A late answer still resumes the journey, unless the user has begun something else. */
const isAtFirstScreen = () => {
  const routes = navigationRef.getRootState()?.routes ?? [];
  return routes.length === 1 && routes[0].name === ONBORDING_HOME_ROUTE_REVAMP;
};

function* goOnWithSession({ payload }: { payload: UserSession }) {
  try {
    // A service in trouble may answer without a body.
    yield call(resumeJourney, payload || {});
  } catch (failure) {
    logError(failure);
  }
  yield call(askForCatalogue);
}

function* goOnWithoutSession() {
  yield call(finishStartUp);
  yield call(askForCatalogue);
}

// eslint-disable-next-line react-hooks/rules-of-hooks -- In spite of its name it is no hook.
const { planOfferRequest, planSelectionRequestV2 } = useCart();

function* goOnWithCatalogue() {
  yield call(planOfferRequest, undefined);
  yield call(finishStartUp);
}

const PAUSES = [1000, 2000, 4000, 10_000, 20_000];

type Maker = { type: string };

/** Asks again after a failure: one request at a time, with longer and longer pauses, until an answer comes. */
const repeat = (request: () => Promise<void>, response: Maker, error: Maker) =>
  takeLeading(error.type, function* () {
    for (let attempt = 0; ;) {
      yield delay(PAUSES[Math.min(attempt, PAUSES.length - 1)]);
      if (!((yield call(isConnected)) as boolean)) continue;
      attempt += 1;
      yield fork(request);
      const { type } = (yield take([response.type, error.type])) as UnknownAction;
      if (type === response.type) return;
    }
  });

/** What the answers of the start-up lead to. The catalogue and the offers are asked for again as long as they fail. */
export const startUpWatcherSaga = watcher(
  every(getUserSessionResponse, goOnWithSession),
  every(getUserSessionError, goOnWithoutSession),
  every(handleGetResponseForPlanSelectionV2, goOnWithCatalogue),
  every(handleGetResponseErrorForPlanSelectionV2, function* () {
    yield call(finishStartUp);
  }),
  repeat(
    planSelectionRequestV2,
    handleGetResponseForPlanSelectionV2,
    handleGetResponseErrorForPlanSelectionV2,
  ),
  repeat(planOfferRequest, handleGetResponseForPlanOffer, handleGetResponseErrorForPlanOffer),
);
