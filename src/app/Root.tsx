import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';
import { saveGlobalSessionDisableState } from '@/features/newLine/state/userSession';
import { clearUserSessionDetails } from '@/features/session/state/clearUserSessionDetails';
import { actionSignOutRequest } from '@/features/signIn/state/auth';
import { isRTL } from '@/i18n/direction';
import { startCrashReports } from '@/services/crashReports';
import { keepSplashScreen } from '@/services/device/splashScreen';
import { dispatchAction } from '@/services/state/handle';
import { BESIDE_APP_COLOR, COLOR_WHITE } from '@/theme/colors';
import { GestureRoot } from '@/ui/gestures';
import { connectHeaderActions } from '@/ui/headers/headerActions';
import { useAppWindow } from '@/ui/hooks/useAppWindow';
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
const direction = { dir: isRTL() ? 'rtl' : 'ltr' } as const;

/** The app fills the window of a phone. On a tablet and an unfolded phone it stands in the middle, as wide as a phone. */
const Frame = ({ children }: { children: ReactNode }) => {
  const { side } = useAppWindow();
  const isLarge = side > 0;
  return (
    <GestureRoot style={[styles.root, isLarge && styles.beside]} {...direction}>
      {/* Stays a native view where it draws nothing, so that unfolding a phone moves no screen into a new one. */}
      <View collapsable={false} style={[styles.root, isLarge && [styles.column, { marginHorizontal: side }]]}>
        {children}
      </View>
    </GestureRoot>
  );
};

export const Root = () => (
  <Provider {...provided}>
    <Frame>
      <App />
    </Frame>
  </Provider>
);

const styles = StyleSheet.create({
  root: { flex: 1 },
  beside: { backgroundColor: BESIDE_APP_COLOR },
  column: { overflow: 'hidden', backgroundColor: COLOR_WHITE },
});
