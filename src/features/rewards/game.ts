import { createAction } from '@reduxjs/toolkit';
import { GET_GAMIFICATION, GET_GAMIFICATION_CONFIG } from '@/services/endpoints';
import { getAbsoluteApiUrl, MICROSERVICES_ENUM } from '@/services/environment';
import { formate } from '@/services/format/formate';
import { errorBody, type HttpFailure, NO_ANSWER } from '@/services/gateway/failure';
import { httpClient } from '@/services/gateway/httpClient';
import { dispatchAction } from '@/services/state/handle';
import { slice } from '@/services/state/slice';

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

const ask = async <Answer>(path: string) =>
  (await httpClient.get<Answer>(getAbsoluteApiUrl(MICROSERVICES_ENUM.gamification, path))).data;
const askForGame = (isFromBanner: boolean) =>
  ask<{ webviewUrl?: string }>(formate(GET_GAMIFICATION, isFromBanner));

const messageOf = (failure: unknown): string | undefined => (failure as HttpFailure).response?.data?.message;

const gamificationApi = {
  getGamificationConfig: async () => {
    dispatchAction(fetchGamificationConfig());
    try {
      const { isGamificationEnabled } = await ask<Config>(GET_GAMIFICATION_CONFIG);
      dispatchAction(gamificationConfigResponse(isGamificationEnabled));
    } catch (failure) {
      dispatchAction(gamificationConfigErrorResponse(messageOf(failure)));
    }
  },

  /** For somebody who wants to play. Says whether there is a game. */
  getGamificationWebviewUrl: async () => {
    dispatchAction(fetchGamification());
    try {
      const { webviewUrl } = await askForGame(true);
      // Nothing to play is a failure too: the view, which is open already, must have an end.
      if (!webviewUrl) throw new Error('No game');
      dispatchAction(gamificationResponse({ webviewUrl, openWebViewAutomatically: true }));
      return true;
    } catch (failure) {
      dispatchAction(clearGamificationError(errorBody(failure) ?? NO_ANSWER));
      return false;
    }
  },

  /** Looks whether a purchase has won a play. */
  getGamificationPollingWebviewUrl: async () => {
    try {
      const { webviewUrl } = await askForGame(false);
      dispatchAction(gamificationResponse({ webviewUrl, openWebViewAutomatically: false }));
    } catch (failure) {
      dispatchAction(gamificationPollingError(messageOf(failure)));
    }
  },
};

/** The game's server calls, for screens. None of them fails. */
export const useGamificationApi = () => gamificationApi;
