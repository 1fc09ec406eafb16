import { Image, StyleSheet, View } from 'react-native';
import { useIsSplashScreenVisible } from '@/services/device/splashScreen';
import { VIOLET_COLOR } from '@/theme/colors';

/** The same picture as the platform's splash screen, which shows only at a cold start. */
export const SplashCover = () =>
  useIsSplashScreenVisible() ? (
    <View style={styles.cover} testID="SplashScreen">
      <Image source={require('../../assets/splash-icon.png')} style={styles.picture} resizeMode="contain" />
    </View>
  ) : null;

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: VIOLET_COLOR,
  },
  picture: { width: 200, height: 200 },
});
