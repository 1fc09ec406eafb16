import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useIsSplashScreenVisible } from '@/services/device/splashScreen';
import { VIOLET_COLOR } from '@/theme/colors';

/** Stands in for the screens. Under the splash screen it would turn for nobody. */
export const Waiting = () =>
  useIsSplashScreenVisible() ? null : (
    <View style={styles.page}>
      <ActivityIndicator size="large" color={VIOLET_COLOR} />
    </View>
  );

const styles = StyleSheet.create({ page: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
