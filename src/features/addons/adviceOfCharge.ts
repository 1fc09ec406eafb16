import { createAction } from '@reduxjs/toolkit';
import { slice } from '@/services/state/slice';

export const clearAddonAOC = createAction('ACTION_GET_MANAGE_ADDON_AOC_CLEAR');

type Prices = { isLoading: boolean; response: unknown; error: unknown };
const initial: Prices = { isLoading: false, response: null, error: null };

/** What the charging system says that add-ons would cost. */
export const AOCReducer = slice(initial, on => {
  on(clearAddonAOC, initial);
});
