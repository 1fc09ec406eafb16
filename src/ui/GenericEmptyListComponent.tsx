import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { COLOR_TEXT } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from './AppText';

type Props = { message: string; style?: StyleProp<ViewStyle>; textStyle?: StyleProp<TextStyle> };

/** What a list without entries says. */
export const GenericEmptyListComponent = ({ message, style, textStyle }: Props) => (
  <View style={[styles.box, style]}>
    <AppText style={[styles.message, textStyle]}>{message}</AppText>
  </View>
);

const styles = StyleSheet.create({
  box: { marginTop: normalize(50) },
  message: {
    fontFamily: Gilroy.Medium,
    fontSize: normalize(14),
    color: COLOR_TEXT,
    textAlign: 'center',
  },
});
