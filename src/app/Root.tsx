import { StyleSheet } from 'react-native';
import { Provider } from 'react-redux';
import { saveGlobalSessionDisableState } from '@/features/newLine/state/userSession';
import { clearUserSessionDetails } from '@/features/session/state/clearUserSessionDetails';
import { actionSignOutRequest } from '@/features/signIn/state/auth';
import { isRTL } from '@/i18n/direction';
import { startCrashReports } from '@/services/crashReports';
import { keepSplashScreen } from '@/services/device/splashScreen';
import { dispatchAction } from '@/services/state/handle';
import { GestureRoot } from '@/ui/gestures';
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

// Modules run when they are first used. Here that is before the first drawing, so that the stored state is on its way.
const provided = { store };

// In a browser the toolkit learns only from here on which side "start" is.
const direction = { dir: isRTL() ? 'rtl' : 'ltr' };

export const Root = () => (
  <Provider {...provided}>
    <GestureRoot style={styles.root} {...direction}>
      <App />
    </GestureRoot>
  </Provider>
);

const styles = StyleSheet.create({ root: { flex: 1 } });
