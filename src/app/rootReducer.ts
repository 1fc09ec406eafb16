import { combineReducers } from 'redux';
import { AppReducer } from '@/i18n/language';

const slices = {
  appPersistReducer: AppReducer,
};

export const rootReducer = combineReducers(slices);
export type RootState = ReturnType<typeof rootReducer>;
