import { useRef, useState } from 'react';
import { heldSession } from '@/features/newLine/state/userSession';
import { actionUserAddressClear, type UserAddress } from '@/features/profile/state/userAddress';
import { useReturnOfConnection } from '@/services/device/network';
import { logError } from '@/services/logger';
import type { MapAddress } from '@/services/maps/address';
import { findPosition } from '@/services/maps/findPosition';
import { lookUpAddress } from '@/services/maps/lookUpAddress';
import { orDefaultCentre, type Point, toPoint } from '@/services/maps/points';
import { dispatchAction, getState } from '@/services/state/handle';
import { useOnMount, useOnFocus } from '@/ui/hooks/timing';
import { keepDeviceAddress, readDeviceAddress } from '../state/deviceAddress';

/** An address is always that of the point beside it. */
export type PinnedPlace = { point: Point; address?: MapAddress; description?: string };

const sessionOf = () => heldSession(getState());

const firstPoint = () =>
  toPoint(sessionOf()?.deliveryDetailsDTO?.deliveryDetails) ??
  orDefaultCentre(getState().cityReducer.selectedCity);

/** The postal address that the opener has read, if a map can show it. */
const postalPlace = (): (PinnedPlace & { saved: UserAddress }) | undefined => {
  const saved = getState().getUserAddressReducer.isFetchingAddressResponse;
  const point = toPoint(saved);
  if (!saved || !point) return undefined;
  const part = (name: keyof UserAddress) => saved[name]?.trim() ?? '';
  const [street, province, city, country] = [part('street'), part('province'), part('city'), part('country')];
  const description = [part('building'), street, province, city, country].filter(Boolean).join(', ');
  // Without a city it was saved while the geocoder was away, and the pin is looked up.
  const address = city ? { street, province, city, zip: part('zip'), country } : undefined;
  return { point, address, description, saved };
};

/** Where a subscriber's pin stands: at first on his postal address, else the one last sent, else where he is. */
export function usePinnedPlace() {
  const [place, setPlace] = useState<PinnedPlace>(() => ({ point: firstPoint() }));
  const [isShown, setIsShown] = useState(() => Boolean(sessionOf()));
  const [isLocating, setIsLocating] = useState(false);
  const newest = useRef(place);

  const put = (next: PinnedPlace) => {
    newest.current = next;
    setPlace(next);
    setIsShown(true);
  };

  /** Gives the address, unless there is none or the pin has moved on meanwhile. */
  const moveTo = async (point: Point) => {
    put({ point });
    const found = await lookUpAddress(point);
    if (!found || newest.current.point !== point) return undefined;
    put({ point, ...found });
    return found;
  };

  const findStart = async () => {
    const point = toPoint(await readDeviceAddress(true)) ?? (await findPosition(() => setIsLocating(true)));
    setIsLocating(false);
    if (newest.current === place) moveTo(point ?? place.point);
  };

  const takePostalAddress = async () => {
    const postal = postalPlace();
    dispatchAction(actionUserAddressClear());
    if (!postal) return;
    const { point, saved } = postal;
    // The form fills its fields from there.
    const kept = {
      street: saved.street?.trim() ?? '',
      building: saved.building ?? '',
      landMard: saved.apartment ?? '',
    };
    await keepDeviceAddress(true, { ...point, ...kept, mobileNumber: '' }).catch(logError);
    put(postal);
  };

  useOnMount(() => void (postalPlace() || findStart()));
  useOnFocus(takePostalAddress);
  useReturnOfConnection(() => isShown && !place.address && moveTo(place.point));

  return { place, isShown, isLocating, moveTo, put };
}
