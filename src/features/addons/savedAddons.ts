import { createAction } from '@reduxjs/toolkit';
import { slice } from '@/services/state/slice';

export const clearSavedAddon = createAction('ACTION_CLEAR_SAVED_ADDON');

const initial: { roamSavedAddon: unknown[]; intlSavedAddon: unknown[] } = {
  roamSavedAddon: [],
  intlSavedAddon: [],
};

/** The roaming and international add-ons that were picked. */
export const intlRoamReducer = slice(initial, on => {
  on(clearSavedAddon, initial);
});
