import { DefaultTheme, NavigationContainer, type NavigationState } from '@react-navigation/native';
import { useEffect } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { strings } from '@/i18n/locale';
import { appEventBus } from '@/services/appEventBus';
import { useIsConnected } from '@/services/device/network';
import { updateDateLibraryAccordingToLanguage } from '@/services/format/dates';
import { navigationRef } from '@/services/navigation';
import { tagScreenNameInUXCam } from '@/services/sessionRecording';
import type { AppState } from '@/services/state/appState';
import { NAVIGATION_LOGGED_IN_STATE } from '@/services/state/shell';
import { COLOR_TIME_SLOT, VIOLET_COLOR } from '@/theme/colors';
import { NetworkModal } from '@/ui/screens/NetworkModal';
import { sendHeldRequests } from './heldRequests';
import { DashboardNavigation } from './navigators/DashboardNavigation';
import { OnBoardingHomeNavigation } from './navigators/OnBoardingHomeNavigation';
import { handleAppLaunchEvents, setupRudderStackClient } from './startUp/analytics';
import { logoutApp } from './startUp/logout';
import { saveStage } from './startUp/stages';
import { startUp, startUpAgain } from './startUp/startUp';
import { useStartUpView } from './startUp/view';

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: COLOR_TIME_SLOT } };

const useStartUp = () => {
  const languageCode = useSelector((state: AppState) => state.appPersistReducer.languageCode);
  useEffect(updateDateLibraryAccordingToLanguage, [languageCode]);

  useEffect(() => {
    appEventBus.on('app-logout', () => logoutApp(false));
    appEventBus.on('app-force-logout', () => logoutApp(true));
    startUp();
    setupRudderStackClient().then(handleAppLaunchEvents);
    return () => {
      appEventBus.removeAllListeners('app-logout');
      appEventBus.removeAllListeners('app-force-logout');
    };
  }, []);
};

const SEND_HELD_AFTER = 500;

/** Before the offline dialog exists, what was held back while offline goes out by itself. */
const useHeldRequestsOfStartUp = (isReady: boolean) => {
  const isOnline = useIsConnected();
  const isAnyHeld = useSelector((state: AppState) => state.internetReducer.failedApiCalls.length > 0);
  useEffect(() => {
    if (isReady || !isOnline || !isAnyHeld) return;
    const timer = setTimeout(sendHeldRequests, SEND_HELD_AFTER);
    return () => clearTimeout(timer);
  }, [isOnline, isReady, isAnyHeld]);
};

const tryAgain = () => {
  setupRudderStackClient();
  startUpAgain();
};

const tellRecording = (state: NavigationState | undefined) => {
  if (state) tagScreenNameInUXCam(state.routes[state.index].name);
};

/** Waits for the start-up, then shows the signed-in app or the way to a line. */
export const AppContainer = () => {
  const { isReady, restored, isDialogVisible } = useStartUpView();
  const isLoggedIn = useSelector(
    (state: AppState) => state.navigationReducer.navigationState === NAVIGATION_LOGGED_IN_STATE,
  );
  useStartUp();
  useHeldRequestsOfStartUp(isReady);

  return (
    <>
      {isReady ? (
        <NavigationContainer
          ref={navigationRef}
          theme={theme}
          initialState={isLoggedIn ? undefined : restored}
          onReady={() => tellRecording(navigationRef.getRootState())}
          onStateChange={state => {
            if (state) saveStage(state);
            tellRecording(state);
          }}
          navigationInChildEnabled
          documentTitle={{ enabled: false }}
        >
          {isLoggedIn ? <DashboardNavigation /> : <OnBoardingHomeNavigation />}
        </NavigationContainer>
      ) : (
        <View style={styles.waiting}>
          <ActivityIndicator size="large" color={VIOLET_COLOR} />
        </View>
      )}
      <NetworkModal
        showModal={isDialogVisible}
        errorTitle={strings('whoops')}
        errorMsg={strings('home_page_no_data_error_message')}
        onTryAgain={tryAgain}
      />
    </>
  );
};

const styles = StyleSheet.create({
  waiting: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
