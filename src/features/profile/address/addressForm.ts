import type { MapAddress } from '@/services/maps/address';
import { type Point, toPoint } from '@/services/maps/points';
import type { UserAddress } from '../state/userAddress';

/** Where a map opens that has no point. It is never saved. */
export const FALLBACK: Point = { latitude: 33.313903, longitude: 44.377868 };

export type Inputs = Record<'street' | 'building' | 'apartment', string>;

/** `held`: the record that a save starts from, with whatever the screen does not know. */
type AddressDraft = Inputs & { line: string; point?: Point; held: UserAddress };

/** What the map hands back. All three are named each time, or older ones would linger in the route. */
export type MapAnswer = {
  addressCurrent: MapAddress | undefined;
  formattedAddressCurrent: string | undefined;
  markerCoordinatesCurrent: Point | undefined;
};

export const formAddress = ({ apartment, building, street, province, city, country }: UserAddress) =>
  [...[apartment, building, street, province].map(part => part?.trim()), city, country]
    .filter(Boolean)
    .join(', ');

export const formOf = (held: UserAddress): AddressDraft => ({
  held,
  line: formAddress(held),
  point: toPoint(held),
  street: held.street ?? '',
  building: held.building ?? '',
  apartment: held.apartment ?? '',
});

/**
 * The form for another place. The building is another one, and what the geocoder does not say is emptied: a courier
 * would otherwise look for the house in the old district. The country stays as it is stored.
 */
export const withMapAnswer = (form: AddressDraft, answer: MapAnswer): AddressDraft => {
  const { addressCurrent: parts, formattedAddressCurrent: line, markerCoordinatesCurrent: point } = answer;
  if (!parts && !line && !point) return form;
  const { street = '', province = '', zip = '', city = '' } = parts ?? {};
  return {
    held: { ...form.held, street, province, zip, city },
    line: line ?? '',
    point: point ?? form.point,
    street,
    building: '',
    apartment: '',
  };
};

export const addressToSave = (
  { held, point, building, street, apartment }: AddressDraft,
  userId?: string,
): UserAddress => ({
  ...held,
  building,
  street,
  apartment,
  userId,
  latitude: point && String(point.latitude),
  longitude: point && String(point.longitude),
});
