import { createAction } from '@reduxjs/toolkit';
import { PROFILE_CHECK_FAILURE_MNP_JOURNEY_SWITCH } from '@/services/endpoints';
import type { Reply } from '@/services/gateway/failure';
import { at, gateway } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withAnswer } from '@/services/state/tasks';

/** The number is the one that was to move. */
type Applicant = { userId: string | null; msisdn?: string };

export const actionSwitchJourneyProfileCheckFailure = createAction<Applicant>(
  'ACTION_SWITCH_JOURNEY_PROFILE_CHECK_FAILURE',
);
const switchResponse = createAction<Reply>('ACTION_SWITCH_JOURNEY_PROFILE_CHECK_FAILURE_RESPONSE');
const switchError = createAction<unknown>('ACTION_SWITCH_JOURNEY_PROFILE_CHECK_FAILURE_ERROR');
export const actionSwitchJourneyProfileCheckFailureClear = createAction(
  'ACTION_SWITCH_JOURNEY_PROFILE_CHECK_FAILURE_CLEAR',
);

type JourneySwitch = {
  isRequestingJourneySwitch: boolean;
  isJourneySwitchSuccess: Reply | null;
  isJourneySwitchFailed: unknown;
};
const initial: JourneySwitch = {
  isRequestingJourneySwitch: false,
  isJourneySwitchSuccess: null,
  isJourneySwitchFailed: null,
};

export const journeySwitchReducer = slice(initial, on => {
  on(actionSwitchJourneyProfileCheckFailure, { ...initial, isRequestingJourneySwitch: true });
  on(switchResponse, isJourneySwitchSuccess => ({ ...initial, isJourneySwitchSuccess }));
  on(switchError, isJourneySwitchFailed => ({ ...initial, isJourneySwitchFailed }));
  on(actionSwitchJourneyProfileCheckFailureClear, initial);
});

const journeySwitchAsyncFn = (applicant: Applicant) =>
  gateway.put(at('onboarding', PROFILE_CHECK_FAILURE_MNP_JOURNEY_SWITCH), applicant, {
    status: 200,
    timeout: 20_000,
    shouldReplayUnanswered: true,
  });

export const journeySwitchWatcherSaga = watcher(
  latest(
    actionSwitchJourneyProfileCheckFailure,
    send(journeySwitchAsyncFn, switchResponse, withAnswer(switchError)),
  ),
);

/** Gives up the Kivo number for a new one. */
export const switchJourney = asking(actionSwitchJourneyProfileCheckFailure, switchResponse, switchError);
