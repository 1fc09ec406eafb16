import { geoAuthorization, getCurrentLatLong } from '../device/location';
import { requestLocationPermission } from '../device/permissions';
import { isIos } from '../device/platform';
import { toPoint } from './points';

export const mayLocate = () =>
  isIos
    ? geoAuthorization().then(
        answer => answer === 'granted',
        () => false,
      )
    : requestLocationPermission();

/** Asks for the permission, then for the position. Nothing when either is not to be had. */
export const findPosition = async (onAllowed?: () => void) => {
  try {
    if (!(await mayLocate())) return undefined;
    onAllowed?.();
    return toPoint((await getCurrentLatLong()).coords);
  } catch {
    return undefined;
  }
};
