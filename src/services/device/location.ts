import type { LocationPermissionResponse } from 'expo-location';
import { AppState } from 'react-native';
import { PLACE_API_URL } from '../constants/app';
import { formate } from '../format/formate';
import { readAnswer } from '../maps/platform';
import type { Point } from '../maps/points';
import { withTimeLimit } from '../timeLimit';
import { isIos } from './platform';

const kit = () => require('expo-location') as typeof import('expo-location');

const POSITION_TIMEOUT = 15000;
/** What a geolocation service says when it took too long. */
const TIMEOUT_CODE = 3;

class PositionError extends Error {
  name = 'PositionError';
  constructor(
    message: string,
    readonly code: string | number,
  ) {
    super(message);
  }
}

/** Where the device is now. */
export const getCurrentLatLong = async () => {
  const { Accuracy, getCurrentPositionAsync } = kit();
  try {
    return await withTimeLimit(getCurrentPositionAsync({ accuracy: Accuracy.High }), POSITION_TIMEOUT);
  } catch (failure) {
    const { message, code = TIMEOUT_CODE } = failure as { message: string; code?: string | number };
    throw new PositionError(message, code);
  }
};

/** Follows the device until the returned function is called, if the user has allowed that already. */
export const watchPosition = (onPosition: (point: Point) => void) => {
  const watch = async () => {
    const { getForegroundPermissionsAsync, watchPositionAsync } = kit();
    if (!(await getForegroundPermissionsAsync()).granted) return undefined;
    return watchPositionAsync({ distanceInterval: 5, mayShowUserSettingsDialog: false }, ({ coords }) =>
      onPosition({ latitude: coords.latitude, longitude: coords.longitude }),
    );
  };
  const watching = watch().catch(() => undefined);
  return () => void watching.then(subscription => subscription?.remove());
};

/**
 * An iPhone that is locked before the answer takes its question back, and the kit goes on waiting. So whoever returns
 * is asked again; an answer that is already given comes at once.
 */
const askUntilAnswered = () =>
  new Promise<LocationPermissionResponse>((resolve, reject) => {
    const ask = () =>
      kit()
        .requestForegroundPermissionsAsync()
        .then(resolve, reject)
        .finally(() => subscription.remove());
    const subscription = AppState.addEventListener('change', state => {
      if (state === 'active') ask();
    });
    ask();
  });

export const askForLocation = () => (isIos ? askUntilAnswered() : kit().requestForegroundPermissionsAsync());

/** Asks for the location while the app is in use: "granted", "denied", or "disabled" for the whole device. */
export const geoAuthorization = async () => {
  if (!(await kit().hasServicesEnabledAsync())) return 'disabled';
  return (await askForLocation()).status;
};

type GeocodedAddress = {
  formatted_address: string;
  types: string[];
  address_components: { long_name: string; short_name: string; types: string[] }[];
};

/** The street address of a place: nothing when there is none, null when the service does not tell. */
export const fetchAddress = async (latitude: number, longitude: number, language: string) => {
  try {
    const address = formate(PLACE_API_URL, latitude, longitude, language);
    const { results } = await readAnswer<{ results: GeocodedAddress[] }>(address, POSITION_TIMEOUT);
    return results.find(({ types }) => types.includes('route')) ?? results[0];
  } catch {
    return null;
  }
};
