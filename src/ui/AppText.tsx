import { Children, type Ref } from 'react';
import { StyleSheet, Text, type TextInstance, type TextProps, type TextStyle } from 'react-native';
import { setTextTestIdParams } from '@/services/format/testIds';
import { COLOR_TEXT } from '@/theme/colors';
import { fontMaker } from '@/theme/fonts';
import { SaidAloud } from './SaidAloud';
import { readable, withHeads } from './textFace';
import { withTextSides } from './textSides';

export type AppTextProps = TextProps & { ref?: Ref<TextInstance> };

/** Every visible text of the app. "left" and "right" of its style mean start and end. An "alert" is also said aloud. */
export function AppText({ style, testID, ...rest }: AppTextProps) {
  const isAlert = (rest.accessibilityRole ?? rest.role) === 'alert';
  return (
    <>
      <Text
        // A browser says what comes as an alert, not what turns into one.
        key={String(isAlert)}
        {...setTextTestIdParams(testID)}
        {...rest}
        allowFontScaling={false}
        style={withTextSides(withHeads(readable([styles.base, style])))}
      />
      {isAlert && <SaidAloud text={Children.toArray(rest.children).join('')} />}
    </>
  );
}

const styles = StyleSheet.create({
  base: { color: COLOR_TEXT, textAlign: 'left', ...(fontMaker() as TextStyle) },
});
