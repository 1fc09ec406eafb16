import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { Provider } from 'react-redux';
import { saveGlobalSessionDisableState } from '@/features/newLine/userSession';
import { clearUserSessionDetails } from '@/features/session/clearUserSessionDetails';
import { actionSignOutRequest } from '@/features/signIn/auth';
import { startCrashReports } from '@/services/crashReports';
import { keepSplashScreen } from '@/services/device/splashScreen';
import { dispatchAction } from '@/services/state/handle';
import { connectHeaderActions } from '@/ui/headers/headerActions';
import { App } from './App';
import { store } from './store';

keepSplashScreen();
startCrashReports();
connectHeaderActions({
  signOut: () => dispatchAction(actionSignOutRequest()),
  clearUserSession: () => clearUserSessionDetails(dispatchAction),
  endGlobalSession: () => dispatchAction(saveGlobalSessionDisableState()),
});

export const Root = () => (
  <Provider store={store}>
    <GestureHandlerRootView style={styles.root}>
      <App />
    </GestureHandlerRootView>
  </Provider>
);

const styles = StyleSheet.create({ root: { flex: 1 } });
