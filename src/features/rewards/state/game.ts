import { createAction } from '@reduxjs/toolkit';
import { GET_GAMIFICATION, GET_GAMIFICATION_CONFIG } from '@/services/endpoints';
import { errorBody, NO_ANSWER } from '@/services/gateway/failure';
import { at, gateway, record } from '@/services/gateway/gateway';
import { dispatchAction, getState } from '@/services/state/handle';
import { slice } from '@/services/state/slice';
import { attempt, serverCall, withBody } from '@/services/state/tasks';

/** A play that waits for the subscriber. */
type Game = {
  /** Absent when there is none. */
  webviewUrl?: string;
  /** It was asked for, and opens at once. */
  openWebViewAutomatically: boolean;
};
type Config = { isGamificationEnabled?: boolean };

export const fetchGamificationConfig = createAction('GAMIFICATION_CONFIG_REQUEST');
export const gamificationConfigResponse = createAction<boolean | undefined>('GAMIFICATION_CONFIG_RESPONSE');
export const gamificationConfigErrorResponse = createAction<string | undefined>('GAMIFICATION_CONFIG_ERROR');
export const fetchGamification = createAction('GAMIFICATION_REQUEST');
export const gamificationResponse = createAction<Game>('GAMIFICATION_RESPONSE');
export const clearGamificationError = createAction<unknown>('GAMIFICATION_ERROR');
export const gamificationPollingError = createAction<string | undefined>('GAMIFICATION_POLLING_ERROR');
export const clearGamificationExplicitError = createAction('GAMIFICATION_CLEAR_EXPLICIT_ERROR');
export const clearGamificationUrl = createAction('GAMIFICATION_CLEAR_URL');
export const startGamificationPolling = createAction('GAMIFICATION_START_POLLING');
export const stopGamificationPolling = createAction('GAMIFICATION_STOP_POLLING');

type Gamification = {
  gamificationConfigData: Config | null;
  gamificationConfigError: string | null | undefined;
  gamificationLoading: boolean;
  gamificationData: Game | null;
  gamificationExplicitCallError: unknown;
  gamificationPollingError: string | null | undefined;
  gamificationIsPolling: boolean;
};
const initial: Gamification = {
  gamificationConfigData: null,
  gamificationConfigError: null,
  gamificationLoading: false,
  gamificationData: null,
  gamificationExplicitCallError: null,
  gamificationPollingError: null,
  gamificationIsPolling: false,
};
const noErrors = { gamificationExplicitCallError: null, gamificationPollingError: null };

/** The game that rewards purchases. */
export const gamificationReducer = slice(initial, on => {
  on(fetchGamificationConfig, { gamificationConfigError: null });
  on(gamificationConfigResponse, isGamificationEnabled => ({
    gamificationConfigError: null,
    gamificationConfigData: { isGamificationEnabled },
  }));
  on(gamificationConfigErrorResponse, gamificationConfigError => ({ gamificationConfigError }));
  on(fetchGamification, { gamificationLoading: true, ...noErrors });
  on(gamificationResponse, gamificationData => ({
    gamificationLoading: false,
    ...noErrors,
    gamificationData,
  }));
  on(clearGamificationError, gamificationExplicitCallError => ({
    gamificationLoading: false,
    gamificationExplicitCallError,
  }));
  on(gamificationPollingError, error => ({ gamificationLoading: false, gamificationPollingError: error }));
  on(clearGamificationExplicitError, { gamificationExplicitCallError: null });
  on(clearGamificationUrl, { gamificationData: null });
  on(startGamificationPolling, { gamificationIsPolling: true });
  on(stopGamificationPolling, { gamificationIsPolling: false });
});

const messageOf = (failure: unknown): string | undefined => errorBody(failure)?.message;

export const getGamificationConfig = serverCall(
  (_nothing: void) => record<Config>(gateway.get(at('gamification', GET_GAMIFICATION_CONFIG))),
  fetchGamificationConfig,
  ({ isGamificationEnabled }) => gamificationConfigResponse(isGamificationEnabled),
  failure => gamificationConfigErrorResponse(messageOf(failure)),
);

const fetchGame = async (isFromBanner: boolean): Promise<Game> => {
  const { webviewUrl } = await record<Game>(gateway.get(at('gamification', GET_GAMIFICATION, isFromBanner)));
  // Nothing to play is a failure for whoever asked: the view, which is open already, must have an end.
  if (isFromBanner && !webviewUrl) throw new Error('No game');
  return { webviewUrl, openWebViewAutomatically: isFromBanner };
};

/** Asks for the game's address, for somebody who wants to play. */
export const getGamificationWebviewUrl = serverCall(
  (_nothing: void) => fetchGame(true),
  fetchGamification,
  gamificationResponse,
  withBody(clearGamificationError, NO_ANSWER),
);

/** Looks whether a purchase has won a play. It has no request action, so that it shows no loader. */
export const getGamificationPollingWebviewUrl = async () => {
  const poll = await attempt(fetchGame)(false);
  const hasFound = poll.is === 'answer' && poll.answer.webviewUrl;
  // The polls go on after a play is found, and none of them takes it away.
  if (!hasFound && getState().gamificationReducer.gamificationData?.webviewUrl) return;
  if (poll.is === 'answer') dispatchAction(gamificationResponse(poll.answer));
  if (poll.is === 'error') dispatchAction(gamificationPollingError(messageOf(poll.error)));
};

export const useGamificationApi = () => ({
  getGamificationConfig,
  getGamificationWebviewUrl,
  getGamificationPollingWebviewUrl,
});
