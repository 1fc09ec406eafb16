import { StyleSheet } from 'react-native';
import { COLOR_BLACK, COLOR_TIME_SLOT } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';

/** What the forms of signing in and of passwords have in common. */
export const formStyles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLOR_TIME_SLOT },
  content: { flexGrow: 1, paddingHorizontal: normalize(28), paddingBottom: normalize(24) },
  label: {
    marginBottom: normalize(8),
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(15),
    color: COLOR_BLACK,
    textAlign: 'left',
  },
});
