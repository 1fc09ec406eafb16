/** The first screen asks the browser itself: with `permissions` it would wait for the location and camera kits. */
export const isLocationPermissionGranted = async () => {
  const permission = await navigator.permissions?.query({ name: 'geolocation' }).catch(() => undefined);
  return permission?.state === 'granted';
};
