import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { Provider } from 'react-redux';
import { startCrashReports } from '@/services/crashReports';
import { keepSplashScreen } from '@/services/device/splashScreen';
import { App } from './App';
import { store } from './store';

keepSplashScreen();
startCrashReports();

export const Root = () => (
  <Provider store={store}>
    <GestureHandlerRootView style={styles.root}>
      <App />
    </GestureHandlerRootView>
  </Provider>
);

const styles = StyleSheet.create({ root: { flex: 1 } });
