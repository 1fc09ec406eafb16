import { StyleSheet } from 'react-native';
import { COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';

/** What the cards of the partner apps share. */
export const cardStyles = StyleSheet.create({
  card: {
    padding: normalize(20),
    borderRadius: normalize(18),
    backgroundColor: COLOR_WHITE,
  },
  title: { fontFamily: Gilroy.Bold, fontSize: normalize(18) },
  button: { width: '100%', marginTop: normalize(18) },
});
