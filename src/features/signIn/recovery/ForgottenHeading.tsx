import { Image, StyleSheet } from 'react-native';
import { COLOR_BLACK } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';

type Props = {
  title: string;
  titleTestId: string;
  text: string;
  textTestId: string;
  /** All is well again. */
  isDone?: boolean;
};

const { emailChangeSuccess: Done } = images.svgImages;

/** Stands on top of the screens that lead from a forgotten password to a new one. */
export const ForgottenHeading = ({ title, titleTestId, text, textTestId, isDone }: Props) => (
  <>
    {isDone ? (
      <Done {...pictureSize} style={styles.picture} />
    ) : (
      <Image source={images.forgetPassword} style={[pictureSize, styles.picture]} />
    )}
    <AppText style={styles.title} accessibilityRole="header" testID={titleTestId}>
      {title}
    </AppText>
    <AppText style={styles.text} testID={textTestId}>
      {text}
    </AppText>
  </>
);

const pictureSize = { width: normalize(232), height: normalize(239) };

const styles = StyleSheet.create({
  picture: { alignSelf: 'center' },
  title: {
    marginTop: normalize(16),
    fontFamily: Gilroy.Bold,
    fontSize: normalize(22),
    color: COLOR_BLACK,
    textAlign: 'center',
  },
  text: {
    marginTop: normalize(8),
    marginBottom: normalize(24),
    fontFamily: Gilroy.Regular,
    fontSize: normalize(15),
    color: COLOR_BLACK,
    textAlign: 'center',
  },
});
