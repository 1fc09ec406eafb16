import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { COLOR_BLACK } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import Picture from '../../../assets/drawings/errorGen.svg';
import { AppText } from '../AppText';
import { Button } from '../buttons/Button';

type Props = {
  title: string;
  message: string;
  messageStyle: StyleProp<TextStyle>;
  isTrying?: boolean;
  onTryAgain: () => void;
};

/** What a page says when something failed, with one way on. */
export const Trouble = ({ title, message, messageStyle, isTrying, onTryAgain }: Props) => (
  <>
    <Picture style={styles.picture} />
    <AppText style={styles.title} accessibilityRole="header">
      {title}
    </AppText>
    <AppText style={[styles.message, messageStyle]}>{message}</AppText>
    <View style={styles.foot}>
      <Button text={strings('try_again')} isActive={!isTrying} onPress={onTryAgain} />
    </View>
  </>
);

const styles = StyleSheet.create({
  picture: { marginTop: normalize(74) },
  title: {
    marginTop: normalize(38),
    fontFamily: Gilroy.Bold,
    fontSize: normalize(25),
    color: COLOR_BLACK,
    textAlign: 'center',
  },
  message: {
    fontFamily: Gilroy.Regular,
    fontSize: normalize(15),
    lineHeight: normalize(20),
    textAlign: 'center',
  },
  foot: { flex: 1, justifyContent: 'flex-end', marginBottom: normalize(60) },
});
