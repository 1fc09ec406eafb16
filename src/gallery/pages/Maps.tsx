import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { getLocaleInitials, strings } from '@/i18n/locale';
import { fetchAddress } from '@/services/device/location';
import { addressParts } from '@/services/maps/address';
import { DEFAULT_CENTRE, type Point } from '@/services/maps/points';
import { subscribeToChannel } from '@/services/pubSub';
import { AppText } from '@/ui/AppText';
import { TextInputField } from '@/ui/inputs/TextInputField';
import { AppMap, type MapHandle } from '@/ui/map/AppMap';
import { PinMap } from '@/ui/map/PinMap';
import { useDirections } from '@/ui/map/useDirections';
import { usePlaceSearch } from '@/ui/map/usePlaceSearch';
import { report } from '../events';
import { Sample, Samples } from '../Sample';

const Picker = () => {
  const [point, setPoint] = useState(DEFAULT_CENTRE);
  const [street, setStreet] = useState('');
  const [text, setText] = useState('');
  const search = usePlaceSearch(text, place => {
    setPoint(place.point);
    setStreet(place.address.street);
    setText('');
  });

  const move = async (to: Point) => {
    setPoint(to);
    report('moved', to.latitude, to.longitude);
    const found = await fetchAddress(to.latitude, to.longitude, getLocaleInitials());
    setStreet(found ? addressParts(found).street : '');
  };

  return (
    <>
      <TextInputField
        value={text}
        onChangeText={setText}
        placeholder={strings('delivery_details_search')}
        testId="placeSearch"
      />
      {search.suggestions.map(suggestion => (
        <AppText
          key={suggestion.place_id}
          role="button"
          style={styles.row}
          onPress={() => search.pick(suggestion)}
        >
          {suggestion.description}
        </AppText>
      ))}
      <PinMap point={point} onMove={move} style={styles.large} testID="pinMap" />
      <AppText style={styles.row} testID="street">
        {street}
      </AppText>
    </>
  );
};

const home = { latitude: 33.3139, longitude: 44.3779 };

const Tracking = () => {
  const map = useRef<MapHandle>(null);
  const [courier, setCourier] = useState({ latitude: 33.3157, longitude: 44.3755 });
  useEffect(
    () =>
      subscribeToChannel('shopper-route-gallery', ({ lat, lon }) => {
        setCourier({ latitude: lat, longitude: lon });
        map.current?.glideTo({ latitude: lat, longitude: lon });
      }),
    [],
  );
  return (
    <AppMap
      ref={map}
      initialRegion={{ ...home, latitudeDelta: 0.0075, longitudeDelta: 0.00605 }}
      markers={[
        { picture: 'pin', point: home, name: 'Home' },
        { picture: 'courier', point: courier, name: 'Courier' },
      ]}
      line={useDirections(courier, home)}
      style={styles.medium}
      testID="trackingMap"
    />
  );
};

export const Maps = () => (
  <Samples>
    <Sample name="PinMap, usePlaceSearch">
      <Picker />
    </Sample>
    <Sample name="AppMap, still">
      <AppMap
        isStill
        initialRegion={{ ...home, latitudeDelta: 0.0007, longitudeDelta: 0.008 }}
        markers={[{ picture: 'pin', point: home, name: 'Home' }]}
        style={styles.small}
        testID="stillMap"
      />
    </Sample>
    <Sample name="AppMap, useDirections">
      <Tracking />
    </Sample>
  </Samples>
);

const styles = StyleSheet.create({
  row: { paddingVertical: 6 },
  large: { height: 300, marginTop: 8 },
  medium: { height: 250, borderRadius: 12 },
  small: { height: 80, borderRadius: 8 },
});
