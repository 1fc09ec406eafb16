import { getLocaleInitials } from '@/i18n/locale';
import { fetchAddress } from '../device/location';
import { addressParts } from './address';
import type { Point } from './points';

/** The address of a point in the app's language, if the geocoder knows one. */
export const lookUpAddress = async ({ latitude, longitude }: Point) => {
  const result = await fetchAddress(latitude, longitude, getLocaleInitials());
  return result ? { address: addressParts(result), description: result.formatted_address } : undefined;
};
