import { useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { Point } from '@/services/maps/points';
import { COLOR_WHITE } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { useOnChange } from '@/ui/hooks/timing';
import { AppMap, type MapHandle } from '@/ui/map/AppMap';
import { inPicture, isShortScreen } from '@/ui/screenHeight';
import { pageStyles } from '../shared/pageStyles';
import { FALLBACK } from './addressForm';

const SPANS = { latitudeDelta: 0.0007016433776314557, longitudeDelta: 0.008111000061020945 };

type Props = { line: string; point?: Point; onMapPress: () => void };

/** The address in one line, beside a small map. */
export function ConfirmedPlace({ line, point, onMapPress }: Props) {
  const map = useRef<MapHandle>(null);
  useOnChange(point, () => point && map.current?.glideTo(point));

  return (
    <View style={styles.box}>
      <View style={styles.texts}>
        <AppText style={pageStyles.label}>{strings('delivery_confirm_address')}</AppText>
        <AppText style={[pageStyles.text, styles.line]} testID="addressLine">
          {line}
        </AppText>
      </View>
      <AppMap
        ref={map}
        isStill
        initialRegion={{ ...(point ?? FALLBACK), ...SPANS }}
        markers={[{ picture: isShortScreen ? 'smallPin' : 'pin', point, name: line }]}
        style={styles.map}
      >
        <Pressable
          role="button"
          aria-label={strings('address_settings_pin_location')}
          onPress={onMapPress}
          style={StyleSheet.absoluteFill}
        />
      </AppMap>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    overflow: 'hidden',
    marginTop: inPicture(22),
    borderRadius: normalize(14),
    backgroundColor: COLOR_WHITE,
  },
  texts: { flex: 1, gap: normalize(6), paddingHorizontal: normalize(16), paddingVertical: inPicture(16) },
  line: { fontSize: normalize(14), lineHeight: normalize(20) },
  map: { width: normalize(115), minHeight: inPicture(120) },
});
