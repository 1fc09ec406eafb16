import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { inReadingDirection } from '@/services/format/texts';
import { COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '../AppText';

/** Opening hours by day text, shown in this order. */
export type StoreTimings = Record<string, string>;

/** A store's opening hours, or nothing where none are known. */
export const renderStoreTimingsList = (timings?: StoreTimings | null) => {
  const days = Object.entries(timings ?? {});
  if (!days.length) return null;
  return (
    <Fragment>
      <AppText style={styles.heading} testID="opHoursTxtMsg">
        {strings('operating_hours')}
      </AppText>
      {days.map(([day, hours], index) => (
        <View key={day} style={styles.row}>
          <AppText style={styles.text} testID={`daysInfoId${index + 1}`}>
            {day}
          </AppText>
          <AppText style={[styles.text, styles.hours]} testID={`timeInfoId${index + 1}`}>
            {inReadingDirection(hours)}
          </AppText>
        </View>
      ))}
    </Fragment>
  );
};

const styles = StyleSheet.create({
  heading: { fontFamily: Gilroy.Bold, fontSize: normalize(15), color: COLOR_WHITE },
  row: { flexDirection: 'row' },
  text: { fontFamily: Gilroy.Medium, fontSize: normalize(12), color: COLOR_WHITE },
  hours: { flexShrink: 1, marginStart: normalize(16) },
});
