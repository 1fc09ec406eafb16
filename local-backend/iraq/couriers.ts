import { memory, type State } from '../state';
import type { Point } from './ground';
import { storeFor } from './places';
import { pointAlong, wayBetween } from './ways';

type Ride = { way: Point[]; progress: () => number };

const rides = memory(() => new Map<string, Ride>());

/**
 * Sends a courier from the nearest store to a door. `progress` tells how far he has come, from 0 to 1, whenever
 * somebody listens to the channel of that delivery.
 */
export const sendCourier = (
  state: State,
  vendorAddressId: string,
  door: Point,
  progress: Ride['progress'],
) => {
  const way = wayBetween(storeFor(door), door) ?? [door];
  rides(state).set(vendorAddressId, { way, progress });
};

export const courierPosition = (state: State, vendorAddressId: string) => {
  const ride = rides(state).get(vendorAddressId);
  return ride && pointAlong(ride.way, ride.progress());
};
