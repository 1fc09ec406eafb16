import { StyleSheet } from 'react-native';
import { COLOR_BLACK, SETTINGS_TEXT_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize, TOP_UP_BUTTON_ROOM } from '@/theme/sizes';

/** What the settings' pages have in common. */
export const pageStyles = StyleSheet.create({
  content: { flexGrow: 1, padding: normalize(26), paddingBottom: TOP_UP_BUTTON_ROOM },
  heading: { fontFamily: Gilroy.Bold, fontSize: normalize(22), color: COLOR_BLACK },
  label: { fontFamily: Gilroy.Bold, fontSize: normalize(16), color: COLOR_BLACK },
  text: {
    fontFamily: Gilroy.Medium,
    fontSize: normalize(16),
    lineHeight: normalize(24),
    color: SETTINGS_TEXT_COLOR,
  },
  centred: { alignSelf: 'center', maxWidth: '100%', textAlign: 'center' },
  apart: { marginTop: normalize(22) },
});
