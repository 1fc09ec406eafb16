import { DefaultTheme, NavigationContainer, type NavigationState } from '@react-navigation/native';
import { useEffect } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { strings } from '@/i18n/locale';
import { appEventBus } from '@/services/appEventBus';
import { useIsConnected } from '@/services/device/network';
import { updateDateLibraryAccordingToLanguage } from '@/services/format/dates';
import { navigationRef } from '@/services/navigation';
import type { AppState } from '@/services/state/appState';
import { NAVIGATION_LOGGED_IN_STATE } from '@/services/state/shell';
import { COLOR_TIME_SLOT, VIOLET_COLOR } from '@/theme/colors';
import { NetworkModal } from '@/ui/screens/NetworkModal';
import { sendHeldRequests } from './heldRequests';
import { DashboardNavigation } from './navigators/DashboardNavigation';
import { OnBoardingHomeNavigation } from './navigators/OnBoardingHomeNavigation';
import { handleAppLaunchEvents, setupRudderStackClient, watchAppState } from './startUp/analytics';
import { logoutApp } from './startUp/logout';
import { saveStage } from './startUp/stages';
import { startUp, startUpAgain } from './startUp/startUp';
import { useStartUpView } from './startUp/view';

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: COLOR_TIME_SLOT } };

const useStartUp = () => {
  useEffect(() => {
    appEventBus.on('app-logout', () => logoutApp(false));
    appEventBus.on('app-force-logout', () => logoutApp(true));
    updateDateLibraryAccordingToLanguage();
    startUp();
    setupRudderStackClient().then(handleAppLaunchEvents);
    const stopWatching = watchAppState();
    return () => {
      appEventBus.removeAllListeners('app-logout');
      appEventBus.removeAllListeners('app-force-logout');
      stopWatching();
    };
  }, []);
};

/** Before the offline dialog exists, what was held back while offline goes out by itself. */
const useHeldRequestsOfStartUp = (isReady: boolean) => {
  const isOnline = useIsConnected();
  useEffect(() => {
    if (isOnline && !isReady) sendHeldRequests();
  }, [isOnline, isReady]);
};

const tryAgain = () => {
  setupRudderStackClient();
  startUpAgain();
};

type AppContainerProps = { onNavigationStateChange: (state: NavigationState) => void };

/** Waits for the start-up, then shows the signed-in app or the way to a line. */
export const AppContainer = ({ onNavigationStateChange }: AppContainerProps) => {
  const { isReady, restored, isDialogVisible } = useStartUpView();
  const isLoggedIn = useSelector(
    (state: AppState) => state.navigationReducer.navigationState === NAVIGATION_LOGGED_IN_STATE,
  );
  useStartUp();
  useHeldRequestsOfStartUp(isReady);

  const follow = (state: NavigationState | undefined) => {
    if (state) onNavigationStateChange(state);
  };

  return (
    <>
      {isReady ? (
        <NavigationContainer
          ref={navigationRef}
          theme={theme}
          initialState={isLoggedIn ? undefined : restored}
          onReady={() => follow(navigationRef.getRootState())}
          onStateChange={state => {
            if (state) saveStage(state);
            follow(state);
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
