import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { divedeArrayIntoChunks } from '@/services/format/records';
import type { ScreenProps } from '@/services/navigation';
import { useSlice } from '@/services/state/appState';
import { BOX_BORDER_COLOR, COLOR_WHITE, VIOLET_COLOR } from '@/theme/colors';
import { extraImages } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { pageStyles } from '../shared/pageStyles';

const { ic_city_default: CityPicture } = extraImages;

/** Tells a newcomer what the service is, and in which of the main cities it is to be had. */
export function Aboutnew({ navigation }: ScreenProps<'ABOUT_NEW'>) {
  const { cityList, isFetching } = useSlice('cityReducer');
  const cities = (cityList ?? []).filter(({ priority, isActive }) => priority === 1 && isActive);

  return (
    <View style={styles.card}>
      {/* A press does what a drag does, for those who cannot drag. */}
      <AppTouchable
        accessibilityLabel={strings('error_close')}
        onPress={navigation.goBack}
        style={styles.top}
        testID="aboutClose"
      >
        <View style={styles.handle} />
      </AppTouchable>
      {isFetching ? (
        <ActivityIndicator
          size="large"
          color={VIOLET_COLOR}
          aria-label={strings('loader_loading_message')}
          style={styles.cell}
        />
      ) : (
        <>
          <AppText role="heading" style={[pageStyles.heading, pageStyles.centred]}>
            {strings('about_qelo')}
          </AppText>
          <ScrollView contentContainerStyle={pageStyles.content}>
            <AppText style={pageStyles.text}>{strings('about_tazu_description')}</AppText>
            <AppText role="heading" style={[pageStyles.heading, pageStyles.apart]}>
              {strings('our_location')}
            </AppText>
            {divedeArrayIntoChunks(cities, 3).map((row, index) => (
              <View key={index} style={[styles.row, pageStyles.apart]}>
                {row.map(({ cityId, name }) => (
                  <View key={cityId} style={styles.cell}>
                    <CityPicture width="100%" height={91} />
                    <AppText style={[pageStyles.label, pageStyles.centred]}>{name}</AppText>
                  </View>
                ))}
              </View>
            ))}
          </ScrollView>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flex: 1, borderTopStartRadius: 20, borderTopEndRadius: 20, backgroundColor: COLOR_WHITE },
  top: { alignSelf: 'center', padding: normalize(18) },
  handle: { width: 65, height: 6, borderRadius: 3, backgroundColor: BOX_BORDER_COLOR },
  row: { flexDirection: 'row' },
  cell: { flex: 1 },
});
