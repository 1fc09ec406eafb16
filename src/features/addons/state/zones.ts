import { createAction } from '@reduxjs/toolkit';
import { getLocaleInitials } from '@/i18n/locale';
import { type INTL_ADDON, ROAM_ADDON } from '@/services/constants/products';
import { GET_INTL_COUNTY_ADDON, GET_ROAMING_COUNTY_ADDON } from '@/services/endpoints';
import { found } from '@/services/format/search';
import { at, gateway, list } from '@/services/gateway/gateway';
import type { AppState } from '@/services/state/appState';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withFailure } from '@/services/state/tasks';
import type { AddonOffer } from './offers';

export type AbroadType = typeof INTL_ADDON | typeof ROAM_ADDON;

export type ZoneCountry = {
  countryCode: string;
  zone: string;
  operators?: string[] | null;
  /** Numbers that the zone's offers do not cover. */
  excludedPrefix?: string[] | null;
  /** In the app language. */
  name: string;
  /** What people type for it, too. */
  otherNames?: string;
};

type ZoneLists = { intResponse: ZoneCountry[]; roamResponse: ZoneCountry[] };

export const getIntlRoamCountryData = createAction('ACTION_INTL_ROAM_REQUEST');
const zonesResponse = createAction<ZoneLists>('ACTION_INTL_ROAM_RESPONSE');
const zonesError = createAction<unknown>('ACTION_INTL_ROAM_ERROR');
export const clearCountyDate = createAction('ACTION_COUNTY_CLEAR_DATA');

type Zones = {
  isFetchingData: boolean;
  intlCountry: ZoneCountry[] | null;
  roamCountry: ZoneCountry[] | null;
  error: unknown;
};
const initial: Zones = { isFetchingData: false, intlCountry: null, roamCountry: null, error: null };

export const countryReducer = slice(initial, on => {
  on(getIntlRoamCountryData, { isFetchingData: true, error: null });
  on(zonesResponse, lists => ({
    isFetchingData: false,
    intlCountry: lists.intResponse,
    roamCountry: lists.roamResponse,
  }));
  on(zonesError, error => ({ isFetchingData: false, error }));
  on(clearCountyDate, initial);
});

export const getMethodForCountryName = async (language: string) => {
  const { countryNames } = await import('./countryNames');
  const column = Math.max(0, ['en', 'ar', 'ku'].indexOf(language));
  return (code: string) => countryNames[code]?.[column];
};

/** By what else a country is found, in every language: its English and Arabic names, and what people call it. */
export const getOtherNames = async () => {
  const { countryNames } = await import('./countryNames');
  return (code: string) => {
    const [en, ar, , others] = countryNames[code] ?? [];
    return [en, ar, others].join(' ');
  };
};

export const searchCountries = (countries: readonly ZoneCountry[], typed: string) =>
  found(countries, typed, ({ name, otherNames = '' }) => `${name} ${otherNames}`);

// By character codes, not by the language's alphabet.
const byName = (one: ZoneCountry, other: ZoneCountry) =>
  Number(one.name > other.name) - Number(one.name < other.name);

const fetchZoneList = async (
  path: typeof GET_INTL_COUNTY_ADDON | typeof GET_ROAMING_COUNTY_ADDON,
  leftOut: string[],
) => {
  const [entries, nameOf, otherNamesOf] = await Promise.all([
    list<Omit<ZoneCountry, 'name' | 'otherNames'>>(
      gateway.get(at('productcatalogCached', path)),
      'countryCode',
      'zone',
    ),
    getMethodForCountryName(getLocaleInitials().toLowerCase()),
    getOtherNames(),
  ]);
  return entries
    .map(entry => ({
      ...entry,
      name: nameOf(entry.countryCode) ?? '',
      otherNames: otherNamesOf(entry.countryCode),
    }))
    .filter(({ zone, name, countryCode }) => zone && name && !leftOut.includes(countryCode))
    .sort(byName);
};

const getIntlRoamCountry = async (): Promise<ZoneLists> => {
  const [intResponse, roamResponse] = await Promise.all([
    fetchZoneList(GET_INTL_COUNTY_ADDON, ['IQ', 'ST_EM']),
    fetchZoneList(GET_ROAMING_COUNTY_ADDON, ['IQ']),
  ]);
  return { intResponse, roamResponse };
};

export const countryWatcherSaga = watcher(
  latest(getIntlRoamCountryData, send(getIntlRoamCountry, zonesResponse, withFailure(zonesError))),
);

const askZones = asking(getIntlRoamCountryData, zonesResponse, zonesError);
export const readZones = () => askZones(undefined);

/** The countries for one kind of add-on; null until they have been loaded. */
export const selectCountries = ({ countryReducer: zones }: AppState, type: AbroadType) =>
  type === ROAM_ADDON ? zones.roamCountry : zones.intlCountry;

const isSameZone = (one: string, other: string) => one.toLowerCase() === other.toLowerCase();

export const getCountryAccordingToZone = (zone: string, countries: readonly ZoneCountry[] | null) =>
  (countries ?? []).filter(country => isSameZone(country.zone, zone));

export const getOffersOfZone = (zone: string, type: AbroadType, [offers = []]: readonly AddonOffer[][]) =>
  offers.filter(({ TemplateAttr }) =>
    TemplateAttr[type === ROAM_ADDON ? 'RoamingDataRegionList' : 'IntlVoiceRegionList']?.some(region =>
      isSameZone(region, zone),
    ),
  );
