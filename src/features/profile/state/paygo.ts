import { createAction } from '@reduxjs/toolkit';
import { PAYGO_SETTINGS } from '@/services/endpoints';
import { at, gateway, record } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withFailure } from '@/services/state/tasks';

type Selection = { msisdn?: string; payGoServices: string };
type Answer = { _resultCode?: unknown };

export const savePayGoSettings = createAction<Selection>('ACTION_SAVE_PAYGO_REQUEST');
const paygoResponse = createAction<Answer>('ACTION_SAVE_PAYGO_RESPONSE');
const paygoError = createAction<unknown>('ACTION_SAVE_PAYGO_ERROR');
export const paygoSettingsClear = createAction('ACTION_SAVE_PAYGO_CLEAR');

type Saving = { isFetching: boolean; response: Answer | null; error: unknown };
const idle: Saving = { isFetching: false, response: null, error: null };

/** The services that may be used beyond the plan, and paid from the balance. */
export const paygoSettingReducer = slice(idle, on => {
  on(savePayGoSettings, { isFetching: true, error: null });
  on(paygoResponse, response => ({ isFetching: false, response }));
  on(paygoError, error => ({ isFetching: false, error }));
  on(paygoSettingsClear, idle);
});

const paygo = async ({ msisdn, payGoServices }: Selection) => {
  const answer = await record<Answer>(gateway.put(at('myplan', PAYGO_SETTINGS, msisdn, payGoServices), {}));
  if (answer._resultCode !== 0) throw answer;
  return answer;
};

export const paygoSettingsWatcherSaga = watcher(
  latest(savePayGoSettings, send(paygo, paygoResponse, withFailure(paygoError))),
);

export const savePaygo = asking(savePayGoSettings, paygoResponse, paygoError);
