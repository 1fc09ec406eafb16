import type { Screens } from '@/services/state/feature';
import { CityList } from './abroad/CityList';
import { Intl_Roam_Addon } from './abroad/Intl_Roam_Addon';
import { ManageAddon } from './manage/ManageAddon';
import { AddOnSelection } from './signUp/AddOnSelection';

export const screens = {
  MANAGE_ADDON: () => ManageAddon,
  ADD_ON_SELECTION: () => AddOnSelection,
  ADD_ON_COUNTRY_LIST: () => CityList,
  ROAMING_DETAILS: () => Intl_Roam_Addon,
} satisfies Screens;
