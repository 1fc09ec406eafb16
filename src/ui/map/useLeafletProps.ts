import { useEffect, useState } from 'react';
import { getLocaleInitials } from '@/i18n/locale';
import { watchPosition } from '@/services/device/location';
import type { Point } from '@/services/maps/points';
import { settings } from '@/services/settings';
import type { KitProps, LeafletProps } from './types';

/** Adds what Leaflet cannot know by itself: its tiles, and where the device is. */
export const useLeafletProps = ({ showsOwnPosition, ...props }: KitProps): LeafletProps => {
  const [ownPosition, setOwnPosition] = useState<Point>();
  useEffect(() => (showsOwnPosition ? watchPosition(setOwnPosition) : undefined), [showsOwnPosition]);
  return {
    ...props,
    ownPosition: showsOwnPosition ? ownPosition : undefined,
    tileAddress: settings.maps.tiles.replace('{language}', getLocaleInitials()),
    credit: settings.maps.tilesCredit,
  };
};
