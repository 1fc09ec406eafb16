import { geoAuthorization, getCurrentLatLong } from '@/services/device/location';
import { requestLocationPermission } from '@/services/device/permissions';
import { isIos } from '@/services/device/platform';
import { toPoint } from '@/services/maps/points';

/** Asks for the permission, then for the position. Nothing when either is not to be had. */
export const findPosition = async (onAllowed?: () => void) => {
  try {
    const isAllowed = isIos ? (await geoAuthorization()) === 'granted' : await requestLocationPermission();
    if (!isAllowed) return undefined;
    onAllowed?.();
    return toPoint((await getCurrentLatLong()).coords);
  } catch {
    return undefined;
  }
};
