import { StyleSheet } from 'react-native';
import { COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText, type AppTextProps } from '../AppText';

/** Fills the row between a header's buttons, also without a text. */
export const HeaderTitle = ({ style, ...rest }: AppTextProps) => (
  <AppText {...rest} style={[styles.title, style]} accessibilityRole={rest.children ? 'header' : undefined} />
);

const styles = StyleSheet.create({
  title: {
    flex: 1,
    fontFamily: Gilroy.Bold,
    fontSize: normalize(28),
    color: COLOR_WHITE,
    textAlign: 'center',
  },
});
