import type { UnknownAction } from 'redux';
import { call, delay, fork, race, take, takeLeading } from 'redux-saga/effects';
import {
  handleGetResponseErrorForPlanOffer,
  handleGetResponseErrorForPlanSelectionV2,
  handleGetResponseForPlanOffer,
  handleGetResponseForPlanSelectionV2,
  planOfferRequest,
  planSelectionRequestV2,
} from '@/features/catalogue/state/catalogue';
import { UXCAM_KEY } from '@/services/constants/app';
import { isConnected } from '@/services/device/network';
import {
  getZendeskCredentialError,
  getZendeskCredentialResponse,
  type Credentials,
} from '@/services/helpCentre';
import { initializeUXCamSDK } from '@/services/sessionRecording';
import { lasting, watcher } from '@/services/state/tasks';
import { AppStorage } from '@/services/storage/AppStorage';
import { finishStartUp, PAUSES } from './startUp';

function* goOnWithCatalogue() {
  yield call(planOfferRequest);
  yield call(finishStartUp);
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
