import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import { VIOLET_COLOR, VIOLET_COLOR_V2 } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { useIsSeen } from '@/ui/hooks/events';
import { AppMap, type MapHandle } from '@/ui/map/AppMap';
import { useDirections } from '@/ui/map/useDirections';
import type { Look } from '../shared/looks';
import { useCourierPosition } from './courierPosition';
import type { Progress } from './progress';

type Props = { progress: Progress; look: Look; isInAppp?: boolean };

const BAGHDAD = { latitude: 33.313903, longitude: 44.377868, latitudeDelta: 0.0075, longitudeDelta: 0.00605 };

/** Follows the courier on his way to the door. */
export function CourierMap({ progress: { ride, activeIndex }, look, isInAppp }: Props) {
  const map = useRef<MapHandle>(null);
  const destination = ride?.destination;
  // Unseen it costs neither data nor battery. An Android phone would hear of the courier in the background, too.
  const isSeen = useIsSeen();
  const courier = useCourierPosition(isSeen ? ride?.channelId : undefined, isInAppp);
  const line = useDirections(courier, destination);

  const centre = courier ?? destination;
  useEffect(() => {
    if (centre) map.current?.glideTo(centre);
  }, [centre]);

  return (
    <AppMap
      ref={map}
      initialRegion={BAGHDAD}
      markers={[
        { picture: 'pin', point: activeIndex < 2 ? destination : null, name: strings('spoken_destination') },
        { picture: 'courier', point: courier, name: strings('spoken_courier') },
      ]}
      line={line}
      lineColor={look === 'light' ? VIOLET_COLOR : VIOLET_COLOR_V2}
      showsOwnPosition
      style={styles[look]}
      testID="trackingMap"
    />
  );
}

const styles = StyleSheet.create({
  light: { height: normalize(370) },
  violet: { height: normalize(250), borderRadius: normalize(12) },
});
