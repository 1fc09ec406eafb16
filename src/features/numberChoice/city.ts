import { createAction } from '@reduxjs/toolkit';
import { slice } from '@/services/state/slice';

export type City = {
  cityId?: string | number;
  name?: string;
  isActive?: boolean;
  priority?: number;
  latitude?: string | number;
  longitude?: string | number;
  [field: string]: unknown;
};

export const setSelectedCityData = createAction<City>('ACTION_SELECTED_CITY');
export const clearSelectedCityData = createAction('ACTION_SELECTED_CITY_CLEAR_DATA');

const initial: { selectedCity: City | null } = { selectedCity: null };

export const cityReducer = slice(initial, on => {
  on(setSelectedCityData, selectedCity => ({ selectedCity }));
  on(clearSelectedCityData, { selectedCity: null });
});
