import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View, type AccessibilityActionEvent } from 'react-native';
import { strings } from '@/i18n/locale';
import { isSamePoint, type Point } from '@/services/maps/points';
import { AppMap, type MapHandle, type MapProps } from './AppMap';
import { markerPictures } from './markerPictures';

type Props = Pick<MapProps, 'onReady' | 'style' | 'testID'> & {
  /** The map opens there, and glides there when it changes. */
  point: Point;
  /** The user has put the pin elsewhere: keep it as `point`. A glide to `point` is not reported. */
  onMove: (point: Point) => void;
};

const SIZE = 48;
const { Picture: Pin, tip } = markerPictures.pin;

/** Those who cannot drag move the pin by about 25 metres at a time. */
const STEP = 0.00025;
const steps = {
  spoken_move_north: [STEP, 0],
  spoken_move_south: [-STEP, 0],
  spoken_move_east: [0, STEP],
  spoken_move_west: [0, -STEP],
};
type Step = keyof typeof steps;

/** A map that moves beneath a pin, whose tip is its centre. */
export const PinMap = ({ point, onMove, ...rest }: Props) => {
  const map = useRef<MapHandle>(null);
  const underPin = useRef(point);
  const lastGiven = useRef(point);
  // A report may come back as `point` when the user has already dragged on: the map must not follow it.
  const [reported] = useState(() => new WeakSet<Point>());

  useEffect(() => {
    const isNew = !isSamePoint(point, lastGiven.current);
    lastGiven.current = point;
    if (!isNew || reported.has(point) || isSamePoint(point, underPin.current)) return;
    underPin.current = point;
    map.current?.glideTo(point);
  }, [point, reported]);

  const takeRest = (centre: Point) => {
    if (isSamePoint(centre, underPin.current)) return;
    underPin.current = centre;
    reported.add(centre);
    onMove(centre);
  };

  const takeStep = ({ nativeEvent }: AccessibilityActionEvent) => {
    const [north, east] = steps[nativeEvent.actionName as Step] ?? [0, 0];
    const { latitude, longitude } = underPin.current;
    map.current?.glideTo({ latitude: latitude + north, longitude: longitude + east });
  };

  return (
    <AppMap
      {...rest}
      ref={map}
      initialRegion={{ ...point, latitudeDelta: 0.015, longitudeDelta: 0.0121 }}
      showsOwnPosition
      onRest={takeRest}
    >
      <View
        accessible
        role="img"
        accessibilityLabel={strings('spoken_map_pin')}
        accessibilityActions={(Object.keys(steps) as Step[]).map(name => ({ name, label: strings(name) }))}
        onAccessibilityAction={takeStep}
        style={styles.pin}
      >
        <Pin width={SIZE} height={SIZE} />
      </View>
    </AppMap>
  );
};

const styles = StyleSheet.create({
  pin: {
    position: 'absolute',
    top: '50%',
    alignSelf: 'center',
    marginTop: -SIZE * tip,
    pointerEvents: 'none',
  },
});
