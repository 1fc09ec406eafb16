import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { KIVO_TEXT_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from './AppText';

/** Who stands behind the app. */
export const KivoLogo = () => {
  const Logo = images.svgImages.KivoLogo;
  return (
    <View style={styles.container}>
      <Logo />
      <AppText style={styles.text}>{strings('powered_by_kivo')}</AppText>
    </View>
  );
};

const styles = StyleSheet.create({
  container: { alignItems: 'center' },
  text: {
    marginTop: normalize(8),
    fontFamily: Gilroy.Medium,
    fontSize: normalize(10),
    color: KIVO_TEXT_COLOR,
    textAlign: 'center',
  },
});
