import { Children, Fragment, type Ref } from 'react';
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
  const text = (
    <Text
      {...setTextTestIdParams(testID)}
      {...rest}
      allowFontScaling={false}
      style={withTextSides(withHeads(readable([styles.base, style])))}
    />
  );
  if (!isAlert) return text;
  return (
    // The key draws it anew: a browser says what comes as an alert, not what turns into one.
    <Fragment key="alert">
      {text}
      <SaidAloud text={Children.toArray(rest.children).join('')} />
    </Fragment>
  );
}

const styles = StyleSheet.create({
  base: { color: COLOR_TEXT, textAlign: 'left', ...(fontMaker() as TextStyle) },
});
