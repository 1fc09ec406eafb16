import AsyncStorage from '@react-native-async-storage/async-storage';
import { useEffect, useState } from 'react';
import { LAST_DRIVER_LOCATION } from '@/services/constants/app';
import { type Point, toPoint } from '@/services/maps/points';
import { subscribeToChannel } from '@/services/pubSub';
import { getRecipientId } from '../state/identity';
import type { Id } from '../state/records';

// Without the stored position the map only waits for the next message.
const withKey = <Result>(isInAppp: boolean | undefined, step: (key: string) => Promise<Result>) =>
  getRecipientId(isInAppp)
    .then(user => (user.trim() ? step(user + LAST_DRIVER_LOCATION) : undefined))
    .catch(() => undefined);

export const forgetCourierPosition = (isInAppp?: boolean) =>
  void withKey(isInAppp, key => AsyncStorage.removeItem(key));

/** Where the courier was last heard of: on this device at first, then on his channel. */
export function useCourierPosition(channelId: Id | null | undefined, isInAppp?: boolean) {
  const [position, setPosition] = useState<Point>();

  useEffect(() => {
    if (!channelId) return;
    withKey(isInAppp, async key => {
      const stored = toPoint(JSON.parse((await AsyncStorage.getItem(key)) ?? 'null'));
      setPosition(heard => heard ?? stored);
    });
    return subscribeToChannel(`shopper-route-${channelId}`, message => {
      const point = toPoint({ latitude: message?.lat, longitude: message?.lon });
      if (!point) return;
      setPosition(point);
      withKey(isInAppp, key => AsyncStorage.setItem(key, JSON.stringify(point)));
    });
  }, [channelId, isInAppp]);

  return position;
}
