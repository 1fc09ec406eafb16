import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { COLOR_BLACK, COLOR_WHITE, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText, type AppTextProps } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import type { ButtonProps } from '@/ui/buttons/ButtonBody';

// What the pages on which a subscriber pays and keeps cards are made of.

export const Heading = ({ style, ...text }: AppTextProps) => (
  <AppText role="heading" {...text} style={[parts.heading, style]} />
);

type MethodProps = { picture: ReactNode; text: string; testID: string; children?: ReactNode };

/** A way of paying: its picture, its name, and at the end of the line the children. */
export const Method = ({ picture, text, testID, children }: MethodProps) => (
  <View style={parts.row}>
    {picture}
    <AppText style={[parts.text, parts.rest]} testID={testID}>
      {text}
    </AppText>
    {children}
  </View>
);

export const PayButton = ({ isActive = true, ...button }: ButtonProps) => (
  <Button {...button} isActive={isActive} isShadow={isActive} style={parts.button} />
);

export const OutlinedButton = (button: ButtonProps) => (
  <Button
    {...button}
    isShadow={false}
    style={[parts.button, parts.outline]}
    inActiveStyle={parts.paleOutline}
    textStyle={parts.outlineText}
  />
);

export const parts = StyleSheet.create({
  page: { gap: normalize(14), padding: normalize(24), paddingTop: normalize(32) },
  box: { padding: normalize(16), borderRadius: normalize(16), backgroundColor: COLOR_WHITE },
  row: { flexDirection: 'row', alignItems: 'center', gap: normalize(12) },
  rest: { flex: 1 },
  heading: { fontFamily: Gilroy.Bold, fontSize: normalize(18), color: COLOR_BLACK, textAlign: 'left' },
  text: { fontFamily: Gilroy.Semibold, fontSize: normalize(15), color: COLOR_BLACK, textAlign: 'left' },
  button: { width: '100%', marginTop: normalize(4) },
  outline: { borderWidth: 1.5, borderColor: VIOLET_COLOR, backgroundColor: 'transparent' },
  paleOutline: { opacity: 0.4, backgroundColor: 'transparent' },
  outlineText: { color: VIOLET_COLOR },
});
