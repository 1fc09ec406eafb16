export { isLocationPermissionGranted } from '../permissions';
