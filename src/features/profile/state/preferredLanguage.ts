import { createAction } from '@reduxjs/toolkit';
import type { LanguageCode } from '@/i18n/language';
import { API_RESPONSE_SUCCESS } from '@/services/constants/resultCodes';
import { PREFERRED_LANGUAGE_API } from '@/services/endpoints';
import { at, gateway } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher } from '@/services/state/tasks';

/** The user id is the e-mail address. */
type Choice = { userId: string; languageCode: LanguageCode };

export const actionPreferredLanguageRequest = createAction<Choice>('ACTION_PREFERRED_LANGUAGE_REQUEST');
export const actionPreferredLanguageResponse = createAction<number>('ACTION_PREFERRED_LANGUAGE_RESPONSE');
export const actionPreferredLanguageError = createAction('ACTION_PREFERRED_LANGUAGE_ERROR');
export const actionPreferredLanguageClearReducerData = createAction('ACTION_PREFERRED_LANGUAGE_CLEAR');

type PreferredLanguage = { isLoading: boolean; isError: boolean; languageAPIStatus: number | null };
const initial: PreferredLanguage = { isLoading: false, isError: false, languageAPIStatus: null };

export const preferredLanguageReducer = slice(initial, on => {
  on(actionPreferredLanguageRequest, { isLoading: true, isError: false, languageAPIStatus: null });
  on(actionPreferredLanguageResponse, languageAPIStatus => ({
    isLoading: false,
    isError: false,
    languageAPIStatus,
  }));
  on(actionPreferredLanguageError, { isLoading: false, isError: true, languageAPIStatus: null });
  on(actionPreferredLanguageClearReducerData, initial);
});

const asForm = {
  headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
  status: API_RESPONSE_SUCCESS,
  // Without an answer the server may have saved the language all the same. Saving it twice does no harm.
  shouldReplayUnanswered: true,
};

const preferredLanguageCall = async (choice: Choice) =>
  (await gateway.post(at('user', PREFERRED_LANGUAGE_API), choice, asForm)).status;

export const preferredLanguageWatcherSaga = watcher(
  latest(
    actionPreferredLanguageRequest,
    send(preferredLanguageCall, actionPreferredLanguageResponse, () => actionPreferredLanguageError()),
  ),
);

/** Tells the server the subscriber's language. */
export const savePreferredLanguage = asking(
  actionPreferredLanguageRequest,
  actionPreferredLanguageResponse,
  actionPreferredLanguageError,
);
