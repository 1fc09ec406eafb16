import type { UnknownAction } from 'redux';
import { call, delay, fork, race, take, takeLeading } from 'redux-saga/effects';
import {
  getUserSessionError,
  getUserSessionResponse,
  type UserSession,
} from '@/features/newLine/state/userSession';
import {
  handleGetResponseErrorForPlanOffer,
  handleGetResponseErrorForPlanSelectionV2,
  handleGetResponseForPlanOffer,
  handleGetResponseForPlanSelectionV2,
  planOfferRequest,
  planSelectionRequestV2,
} from '@/features/plans/state/catalogue';
import { reportBug } from '@/services/bugs';
import { UXCAM_KEY } from '@/services/constants/app';
import { isConnected } from '@/services/device/network';
import { type HttpFailure, isRefusal } from '@/services/gateway/failure';
import {
  getZendeskCredentialError,
  getZendeskCredentialResponse,
  type Credentials,
} from '@/services/helpCentre';
import { logError } from '@/services/logger';
import { initializeUXCamSDK } from '@/services/sessionRecording';
import { lasting, watcher } from '@/services/state/tasks';
import { AppStorage } from '@/services/storage/AppStorage';
import { hasBegunSomethingElse, resumeJourney } from './resumeJourney';
import { askForCatalogue, askForSavedJourney, finishStartUp } from './startUp';

function* goOnWithSession({ payload }: { payload: UserSession }) {
  try {
    yield call(resumeJourney, payload);
  } catch (bug) {
    reportBug(bug, 'The saved journey');
  }
  yield call(askForCatalogue);
}

function* goOnWithoutSession() {
  yield call(finishStartUp);
  yield call(askForCatalogue);
}

function* goOnWithCatalogue() {
  yield call(planOfferRequest);
  yield call(finishStartUp);
}

const PAUSES = [1000, 2000, 4000, 10_000, 20_000];

/** A passing failure must not leave a customer who has paid before "Join us now!". */
function* repeatSavedJourney() {
  for (const pause of PAUSES) {
    const { payload } = (yield take(getUserSessionError.type)) as { payload?: HttpFailure };
    if (isRefusal(payload?.response)) return;
    yield delay(pause);
    if (hasBegunSomethingElse()) return;
    yield fork(() => askForSavedJourney().catch(logError));
  }
}

type Maker = { type: string };

/** Asks again after a failure: one request at a time, with longer and longer pauses, until an answer comes. */
const repeat = (request: () => Promise<unknown>, response: Maker, error: Maker) =>
  takeLeading(error.type, function* () {
    for (let attempt = 0; ; attempt += 1) {
      const pause = delay(PAUSES[Math.min(attempt, PAUSES.length - 1)]);
      // A screen may ask meanwhile, too.
      const { isAnswered } = (yield race({ isAnswered: take(response.type), pause })) as {
        isAnswered?: object;
      };
      if (isAnswered) return;
      if (!((yield call(isConnected)) as boolean)) continue;
      yield fork(request);
      const { type } = (yield take([response.type, error.type])) as UnknownAction;
      if (type === response.type) return;
    }
  });

const decidesOnRecording = (action: unknown): boolean =>
  getZendeskCredentialError.match(action) ||
  (getZendeskCredentialResponse.match(action) && Boolean(action.payload[UXCAM_KEY]));

/** Once in a run, with the key that the server gives, or with the last one when the server can't be asked. */
function* startRecording() {
  const { payload } = (yield take(decidesOnRecording)) as { payload?: Credentials };
  if (payload?.[UXCAM_KEY]) AppStorage.setUXCAMAppKey(payload[UXCAM_KEY]);
  yield call(initializeUXCamSDK);
}

/** What the answers of the start-up lead to. The catalogue and the offers are asked for again as long as they fail. */
export const startUpWatcherSaga = watcher(
  fork(startRecording),
  fork(repeatSavedJourney),
  lasting.every(getUserSessionResponse, goOnWithSession),
  lasting.every(getUserSessionError, goOnWithoutSession),
  lasting.every(handleGetResponseForPlanSelectionV2, goOnWithCatalogue),
  lasting.every(handleGetResponseErrorForPlanSelectionV2, function* () {
    yield call(finishStartUp);
  }),
  repeat(
    planSelectionRequestV2,
    handleGetResponseForPlanSelectionV2,
    handleGetResponseErrorForPlanSelectionV2,
  ),
  repeat(planOfferRequest, handleGetResponseForPlanOffer, handleGetResponseErrorForPlanOffer),
);
