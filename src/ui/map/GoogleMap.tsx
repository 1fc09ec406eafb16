import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import MapView, { Marker, Polyline, PROVIDER_GOOGLE } from 'react-native-maps';
import type { Region } from '@/services/maps/points';
import { markerPictures } from './markerPictures';
import type { KitProps } from './types';

export const GoogleMap = ({ glide, isStill, line, ...props }: KitProps) => {
  const map = useRef<MapView>(null);
  const [isReady, setIsReady] = useState(false);

  // A map that is not ready forgets where it was sent.
  useEffect(() => {
    if (isReady && glide) map.current?.animateCamera({ center: glide.to }, { duration: 500 });
  }, [isReady, glide]);

  return (
    <MapView
      ref={map}
      provider={PROVIDER_GOOGLE}
      style={StyleSheet.absoluteFill}
      accessibilityLabel={props.name}
      initialRegion={props.initialRegion}
      showsUserLocation={props.showsOwnPosition}
      scrollEnabled={!isStill}
      zoomEnabled={!isStill}
      // A zoom leaves the centre where it is.
      scrollDuringRotateOrZoomEnabled={false}
      rotateEnabled={false}
      pitchEnabled={false}
      toolbarEnabled={false}
      moveOnMarkerPress={false}
      onMapReady={() => {
        setIsReady(true);
        props.onReady();
      }}
      onRegionChangeComplete={({ latitude, longitude }: Region) => {
        if (isReady) props.onRest({ latitude, longitude });
      }}
    >
      {line.length > 1 && <Polyline coordinates={line} strokeWidth={5} strokeColor={props.lineColor} />}
      {props.markers.map(({ picture, point, name }) => {
        const { Picture, size, tip } = markerPictures[picture];
        return (
          <Marker key={picture} coordinate={point} anchor={{ x: 0.5, y: tip }} accessibilityLabel={name}>
            <Picture width={size} height={size} />
          </Marker>
        );
      })}
    </MapView>
  );
};
