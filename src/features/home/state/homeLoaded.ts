import { createAction } from '@reduxjs/toolkit';
import { slice } from '@/services/state/slice';

export const isHomeDataCompletelyLoaded = createAction<boolean>('IS_HOME_DATA_COMPLETELY_LOADED');

/** Until the home screen has its data, the tabs are locked. */
export const isHomeDataCompletelyLoadedReducer = slice({ homeDataLoaded: false }, on => {
  on(isHomeDataCompletelyLoaded, homeDataLoaded => ({ homeDataLoaded }));
});
