import { type GestureResponderEvent, StyleSheet } from 'react-native';
import { AQUA_BLUE, BOX_BORDER_COLOR, COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { bodyStyle, ButtonBody, type ButtonProps, buttonShadow } from './ButtonBody';

/** The onboarding button. It hands on every press, however quick. */
export function button({ isShadow = true, ...rest }: ButtonProps<(event: GestureResponderEvent) => void>) {
  return <ButtonBody {...rest} isShadow={isShadow} look={styles} />;
}

const styles = StyleSheet.create({
  body: {
    ...bodyStyle,
    height: normalize(50),
    borderRadius: normalize(28),
    marginTop: 16,
    backgroundColor: AQUA_BLUE,
  },
  inactive: { backgroundColor: BOX_BORDER_COLOR },
  shadow: buttonShadow(AQUA_BLUE),
  inactiveShadow: buttonShadow(BOX_BORDER_COLOR),
  text: { fontFamily: Gilroy.Semibold, fontSize: normalize(15), color: COLOR_WHITE, textAlign: 'center' },
  inactiveText: { fontSize: normalize(16) },
});
