import { StyleSheet } from 'react-native';
import {
  BOX_BORDER_COLOR,
  BTN_BG_COLOR_INACTIVE_V2,
  BTN_BG_COLOR_V2,
  COLOR_WHITE,
  LIGHT_VIOLET_COLOR,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { usePressGuard } from '../usePressGuard';
import { bodyStyle, ButtonBody, type ButtonProps, buttonShadow } from './ButtonBody';

/**
 * The aqua button of the newer screens, second generation.
 * Without a shadow it drops `style` while inactive: layout for both states goes into `inActiveStyle` as well.
 */
export function Button({ onPress, style, isActive = true, isShadow = false, ...rest }: ButtonProps) {
  return (
    <ButtonBody
      {...rest}
      style={(isActive || isShadow) && style}
      isActive={isActive}
      isShadow={isShadow}
      onPress={usePressGuard(isActive ? onPress : undefined)}
      look={styles}
    />
  );
}

const styles = StyleSheet.create({
  body: {
    ...bodyStyle,
    height: normalize(50),
    borderRadius: normalize(25),
    marginTop: normalize(16),
    backgroundColor: BTN_BG_COLOR_V2,
  },
  inactive: { backgroundColor: BTN_BG_COLOR_INACTIVE_V2 },
  shadow: buttonShadow(LIGHT_VIOLET_COLOR),
  inactiveShadow: buttonShadow(BOX_BORDER_COLOR),
  text: { fontFamily: Gilroy.Semibold, fontSize: normalize(16), color: COLOR_WHITE },
  inactiveText: { opacity: 0.7 },
});
