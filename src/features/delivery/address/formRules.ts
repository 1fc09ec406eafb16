import { type Point, toPoint } from '@/services/maps/points';
import { tooShort } from '@/ui/inputs/tooShort';
import type { FieldErrors } from '@/ui/inputs/useFieldErrors';
import type { SavedDeliveryAddress } from '../state/deviceAddress';
import { getInstructions } from '../state/journeyTag';
import type { DeliveryAddress } from '../state/records';

export type Fields = Record<'street' | 'building' | 'apartment' | 'mobileNumber' | 'comment', string>;

/** The form stands under the newcomer's map, or in a sheet over the subscriber's. */
export type Frame = 'onboarding' | 'home';

const allButStreet = { building: '', apartment: '', mobileNumber: '', comment: '' };
export const emptyFields: Fields = { street: '', ...allButStreet };

/** The service judges the number. */
export const validateAllFeild = ({ street, building, mobileNumber }: Fields): FieldErrors<keyof Fields> => ({
  street: tooShort(street),
  building: tooShort(building),
  mobileNumber: mobileNumber ? undefined : 'delivery_details_mandotry_feild',
});

const fieldsOf = (frame: Frame, source: { [Name in keyof Fields]?: string | null }): Fields => ({
  street: source.street ?? '',
  building: source.building ?? '',
  apartment: source.apartment ?? '',
  mobileNumber: source.mobileNumber ?? '',
  comment: (frame === 'home' && source.comment) || '',
});

const equalCoordinates = (a: Point, b: Point, shorten: (degrees: number) => unknown) =>
  (['latitude', 'longitude'] as const).filter(axis => shorten(a[axis]) === shorten(b[axis])).length;

/** What the delivery known to the server fills in. */
export const fillFromSession = (frame: Frame, known: DeliveryAddress, pin: Point): Partial<Fields> => {
  const fields = fieldsOf(frame, { ...known, comment: getInstructions(known.deliveryInstructions) });
  if (frame === 'onboarding') return Object.values(fields).some(Boolean) ? fields : {};
  const point = toPoint(known);
  return point ? [allButStreet, {}, fields][equalCoordinates(point, pin, degrees => degrees.toFixed(6))] : {};
};

/** What the address last sent from this device fills in. Its coordinates are cut, not rounded. */
export const fillFromDevice = (frame: Frame, saved: SavedDeliveryAddress, pin: Point): Partial<Fields> => {
  const point = toPoint(saved);
  const scale = frame === 'home' ? 1e6 : 1e4;
  if (point && equalCoordinates(point, pin, degrees => Math.trunc(degrees * scale)) === 2) {
    return fieldsOf(frame, { ...saved, apartment: saved.landMard });
  }
  return frame === 'home' ? allButStreet : {};
};
