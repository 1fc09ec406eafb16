import { useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react';
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { strings } from '@/i18n/locale';
import { isSamePoint, toPoint, type Point, type Region } from '@/services/maps/points';
import { VIOLET_COLOR } from '@/theme/colors';
import { useIsSeen } from '../hooks/events';
import { LeftToRight } from '../LeftToRight';
import { Kit } from './Kit';
import type { KitProps, MapMarker } from './types';

export type MapHandle = { glideTo: (point: Point) => void };

export type MapProps = {
  /** Read once, when the map first shows. */
  initialRegion: Region;
  /** A still map takes no gesture. */
  isStill?: boolean;
  /** A marker without a point is left out. */
  markers?: (Omit<MapMarker, 'point'> & { point?: Point | null })[];
  line?: Point[];
  lineColor?: string;
  /** Only where the user has allowed it already: the map asks for nothing. */
  showsOwnPosition?: boolean;
  onReady?: () => void;
  /** After a drag, a zoom or a glide. At a point that the map was given, it is that point with all its digits. */
  onRest?: (centre: Point) => void;
  accessibilityLabel?: string;
  /** A map has no size of its own. */
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /** Lie over the map, and never mirror. */
  children?: ReactNode;
  ref?: Ref<MapHandle>;
};

const NO_LINE: Point[] = [];

export const AppMap = ({
  initialRegion,
  isStill = false,
  markers = [],
  line = NO_LINE,
  lineColor = VIOLET_COLOR,
  showsOwnPosition = false,
  onReady,
  onRest,
  accessibilityLabel = strings('spoken_map'),
  style,
  testID,
  children,
  ref,
}: MapProps) => {
  const isSeen = useIsSeen();
  const [firstRegion] = useState(initialRegion);
  const [glide, setGlide] = useState<KitProps['glide']>();
  const given = useRef<Point>({ latitude: firstRegion.latitude, longitude: firstRegion.longitude });

  useImperativeHandle(
    ref,
    () => ({
      glideTo: point => {
        const to = toPoint(point);
        if (!to) return;
        given.current = to;
        setGlide(last => ({ to, turn: (last?.turn ?? 0) + 1 }));
      },
    }),
    [],
  );

  const drawable = markers.flatMap(marker => {
    const point = toPoint(marker.point);
    return point ? [{ ...marker, point }] : [];
  });

  return (
    <LeftToRight style={[styles.map, style]} testID={testID}>
      <Kit
        name={accessibilityLabel}
        initialRegion={firstRegion}
        glide={glide}
        isStill={isStill}
        markers={drawable}
        line={line}
        lineColor={lineColor}
        // Beneath another screen the phone would go on measuring, and tell the user so.
        showsOwnPosition={showsOwnPosition && isSeen}
        onReady={() => void onReady?.()}
        onRest={centre => void onRest?.(isSamePoint(centre, given.current) ? given.current : centre)}
      />
      {children}
    </LeftToRight>
  );
};

const styles = StyleSheet.create({
  map: { overflow: 'hidden', backgroundColor: '#F2EFE9' },
});
