import { StyleSheet } from 'react-native';
import { BOX_BORDER_COLOR, COLOR_WHITE, LIGHT_VIOLET_COLOR, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { usePressGuard } from '../usePressGuard';
import { bodyStyle, ButtonBody, type ButtonProps, buttonShadow } from './ButtonBody';

/** The violet button, first generation. */
export function Button({ onPress, isActive = true, isShadow = true, ...rest }: ButtonProps) {
  const press = usePressGuard(isActive ? onPress : undefined);
  return <ButtonBody {...rest} isActive={isActive} isShadow={isShadow} onPress={press} look={styles} />;
}

const styles = StyleSheet.create({
  body: {
    ...bodyStyle,
    height: normalize(45),
    borderRadius: normalize(28),
    marginTop: 16,
    backgroundColor: VIOLET_COLOR,
  },
  inactive: { backgroundColor: BOX_BORDER_COLOR },
  shadow: buttonShadow(LIGHT_VIOLET_COLOR),
  inactiveShadow: buttonShadow(BOX_BORDER_COLOR),
  text: { fontFamily: Gilroy.Semibold, fontSize: normalize(14), color: COLOR_WHITE },
  inactiveText: { fontSize: normalize(16) },
});
