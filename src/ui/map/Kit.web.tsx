import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { VIOLET_COLOR } from '@/theme/colors';
import { FilledBorderButton } from '../buttons/FilledBorderButton';
import { markerPictures } from './markerPictures';
import type { KitProps } from './types';
import { useLeafletProps } from './useLeafletProps';

/** Leaflet is fetched when a map first shows, which can fail like any call. */
export const Kit = (props: KitProps) => {
  const leafletProps = useLeafletProps(props);
  const [kit, setKit] = useState<typeof import('./LeafletMap')>();
  const [hasFailed, setHasFailed] = useState(false);

  useEffect(() => {
    if (!hasFailed) import('./LeafletMap').then(setKit, () => setHasFailed(true));
  }, [hasFailed]);

  if (kit) return <kit.LeafletMap {...leafletProps} pictures={markerPictures} />;
  return (
    <View style={styles.waiting}>
      {hasFailed ? (
        <FilledBorderButton title={strings('try_again')} onTap={() => setHasFailed(false)} />
      ) : (
        <ActivityIndicator color={VIOLET_COLOR} />
      )}
    </View>
  );
};

// Below the middle, where a pin may stand.
const styles = StyleSheet.create({
  waiting: {
    position: 'absolute',
    top: '50%',
    bottom: 0,
    width: '100%',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
