import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useIsSplashScreenVisible } from '@/services/device/splashScreen';
import { COLOR_WHITE, VIOLET_COLOR } from '@/theme/colors';

/** Stands in for the screens. Under the splash screen it would turn for nobody. */
export const Waiting = () =>
  useIsSplashScreenVisible() ? null : (
    <View style={styles.page}>
      <View style={styles.disc}>
        <ActivityIndicator size="large" color={VIOLET_COLOR} />
      </View>
    </View>
  );

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  // Some pages are as violet as the ring.
  disc: { padding: 10, borderRadius: 28, backgroundColor: COLOR_WHITE },
});
