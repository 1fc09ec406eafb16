import { DefaultTheme, NavigationContainer, type NavigationState } from '@react-navigation/native';
import { useEffect, useMemo } from 'react';
import { strings } from '@/i18n/locale';
import { listenToBackKey } from '@/services/device/backKey';
import { useIsConnected, useReturnOfConnection } from '@/services/device/network';
import { updateDateLibraryAccordingToLanguage } from '@/services/format/dates';
import { navigationRef } from '@/services/navigation';
import { tagScreenNameInUXCam } from '@/services/sessionRecording';
import { useAppSelector } from '@/services/state/appState';
import { NAVIGATION_LOGGED_IN_STATE } from '@/services/state/shell';
import { isAnythingUnread } from '@/services/storage/carefully';
import { COLOR_TIME_SLOT } from '@/theme/colors';
import { keepPageTitle } from '@/ui/pageTitle';
import { NetworkModal } from '@/ui/screens/NetworkModal';
import { dropHeldRequests, sendHeldRequests } from './heldRequests';
import { DashboardNavigation } from './navigators/DashboardNavigation';
import { OnBoardingHomeNavigation } from './navigators/OnBoardingHomeNavigation';
import { startUpAgain } from './startUp';
import { saveStage } from './startUp/stages';
import { getStartUpView, useStartUpView } from './startUp/view';
import { Waiting } from './Waiting';

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: COLOR_TIME_SLOT } };

const HELD_FOR = 500;

/**
 * Before the offline dialog exists, what was held back while offline goes out by itself. Later only the dialog's
 * button sends it: a purchase that the user has given up must not go out with the button's next press.
 */
const useHeldRequests = (isReady: boolean) => {
  const isOnline = useIsConnected();
  const isAnyHeld = useAppSelector(state => state.internetReducer.failedApiCalls.length > 0);
  useEffect(() => {
    if (!isOnline || !isAnyHeld) return;
    const timer = setTimeout(isReady ? dropHeldRequests : sendHeldRequests, HELD_FOR);
    return () => clearTimeout(timer);
  }, [isOnline, isReady, isAnyHeld]);
};

const tellRecording = (state: NavigationState | undefined) => {
  if (state) tagScreenNameInUXCam(state.routes[state.index].name);
};

const goBack = () => {
  const canGoBack = navigationRef.isReady() && navigationRef.canGoBack();
  if (canGoBack) navigationRef.goBack();
  return canGoBack;
};

/** Waits for the start-up, then shows the signed-in app or the way to a line. */
export const AppContainer = () => {
  const { isReady, restored, isDialogVisible } = useStartUpView();
  const isLoggedIn = useAppSelector(
    state => state.navigationReducer.navigationState === NAVIGATION_LOGGED_IN_STATE,
  );
  const languageCode = useAppSelector(state => state.appPersistReducer.languageCode);
  // Not an effect: the screens below draw dates at once.
  useMemo(updateDateLibraryAccordingToLanguage, [languageCode]);
  useHeldRequests(isReady);
  // The network is no help against a keystore that refuses: that has one more try, which is the user's.
  const needsNetwork = !isAnythingUnread();
  useReturnOfConnection(() => isDialogVisible && needsNetwork && startUpAgain());
  // After the navigators have begun to listen, since the last listener is asked first.
  useEffect(() => listenToBackKey(goBack), [isReady]);
  useEffect(keepPageTitle, []);

  return (
    <>
      {isReady ? (
        <NavigationContainer
          ref={navigationRef}
          theme={theme}
          initialState={isLoggedIn ? undefined : restored}
          onReady={() => {
            // A saved journey that came while the screens were being drawn has missed the initial state.
            const late = getStartUpView().restored;
            if (late && late !== restored && !isLoggedIn) navigationRef.reset(late);
            tellRecording(navigationRef.getRootState());
          }}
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
        <Waiting />
      )}
      <NetworkModal
        showModal={isDialogVisible}
        errorTitle={strings('whoops')}
        errorMsg={strings(needsNetwork ? 'home_page_no_data_error_message' : 'error_generic_message')}
        onTryAgain={startUpAgain}
        needsNetwork={needsNetwork}
      />
    </>
  );
};
