import type { Ref } from 'react';
import { StyleSheet, Text, type TextProps, type TextStyle } from 'react-native';
import { isAppLangKurdish } from '@/i18n/locale';
import { setTextTestIdParams } from '@/services/format/testIds';
import { COLOR_TEXT } from '@/theme/colors';
import { fontMaker } from '@/theme/fonts';
import { withTextSides } from './textSides';

export type AppTextProps = TextProps & { ref?: Ref<Text> };

/** Every visible text of the app. "left" and "right" of its style mean start and end. */
export function AppText({ style, testID, ...rest }: AppTextProps) {
  return (
    <Text
      {...setTextTestIdParams(testID)}
      {...rest}
      allowFontScaling={false}
      style={withTextSides([styles.base, style, isAppLangKurdish() && platformFace])}
    />
  );
}

/** The packaged faces are not made for Kurdish: whatever face a style names, the platform's own is drawn. */
export const platformFace = { fontFamily: null } as unknown as TextStyle;

const styles = StyleSheet.create({
  base: { color: COLOR_TEXT, textAlign: 'left', ...(fontMaker() as TextStyle) },
});
