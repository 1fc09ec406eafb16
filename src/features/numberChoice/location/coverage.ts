import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { geoAuthorization, getCurrentLatLong } from '@/services/device/location';
import { requestLocationPermissionForBoth } from '@/services/device/permissions';
import { isIos } from '@/services/device/platform';
import { lookUpAddress } from '@/services/maps/lookUpAddress';
import { getState } from '@/services/state/handle';
import { attempt } from '@/services/state/tasks';
import { AppStorage } from '@/services/storage/AppStorage';
import type { City } from '../state/city';

/** Nobody is turned away on a guess: without a name, or without the cities, nothing is known to be uncovered. */
export const isUncovered = (place: string, cities: City[] | null) =>
  !!place &&
  !!cities &&
  !cities.some(({ name, isActive }) => isActive && name && place.toLowerCase().includes(name.toLowerCase()));

/** The question is asked once, whatever the answer. */
export const noteLocationAnswer = (trackingEnabled: boolean) => {
  AppStorage.setLocationPermissionScreenShown(true);
  trackEvent(strings('event_loaction_tracking'), { trackingEnabled });
};

// The names of the city list are in the app's language too.
const onLocationPress = async () => {
  if (isIos && (await geoAuthorization()) !== 'granted') return '';
  return (await lookUpAddress((await getCurrentLatLong()).coords))?.address.city ?? '';
};

/** Asks for the position, and answers with the name of its city only if no SIM is delivered there. */
export const findUncoveredCity = attempt(async (_nothing: void) => {
  const isAllowed = await requestLocationPermissionForBoth();
  noteLocationAnswer(isAllowed);
  const city = isAllowed ? await onLocationPress() : '';
  return isUncovered(city, getState().cityReducer.cityList) ? city : undefined;
});
