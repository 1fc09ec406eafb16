import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { strings } from '@/i18n/locale';
import { useAreTextsThere } from '@/i18n/useAreTextsThere';
import { useIsConnected, useReturnOfConnection } from '@/services/device/network';
import { hideSplashScreen } from '@/services/device/splashScreen';
import { logError } from '@/services/logger';
import { useAppSelector } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import {
  setIsKeyCloakErrorModalVisible,
  setIsKeyCloakErrorRetryButtonClicked,
} from '@/services/state/internet';
import { COLOR_WHITE } from '@/theme/colors';
import { useFaces } from '@/theme/faces';
import { DialogHost } from '@/ui/dialogs/DialogHost';
import { NetworkModal } from '@/ui/screens/NetworkModal';
import { AppContainer } from './AppContainer';
import { Bars } from './Bars';
import { sendHeldRequests } from './heldRequests';
import { fetchLaterScreensIfDue } from './laterScreens/whenDue';
import { SplashCover } from './SplashCover';
import { startUp } from './startUp';
import { useStartUpView } from './startUp/view';
import { useAppLife } from './useAppLife';
import { Waiting } from './Waiting';

const TextsGate = ({ children }: { children: ReactNode }) => (useAreTextsThere() ? children : <Waiting />);

/** Holds the screens back until the stored state, and with it the language, is there. */
const StoredStateGate = ({ children }: { children: ReactNode }) => {
  const [isOpen, setIsOpen] = useState(false);
  const areFacesLoaded = useFaces();

  useEffect(() => {
    startUp().then(() => {
      fetchLaterScreensIfDue().catch(logError);
      setIsOpen(true);
    });
  }, []);

  return isOpen ? <TextsGate>{areFacesLoaded ? children : <Waiting />}</TextsGate> : <Waiting />;
};

const tryIdentityServerAgain = () => {
  dispatchAction(setIsKeyCloakErrorModalVisible(false));
  dispatchAction(setIsKeyCloakErrorRetryButtonClicked(true));
};

const IdentityServerIsAway = () => (
  <>
    <Waiting />
    <NetworkModal
      showModal
      errorTitle={strings('authorization_error_title')}
      errorMsg={strings('authorization_error_description')}
      onTryAgain={tryIdentityServerAgain}
    />
  </>
);

/** Shown while the identity server is away, also before the stored state is back. */
const IdentityServerDialog = () => {
  const isVisible = useAppSelector(state => state.internetReducer.isKeyCloakError);
  useEffect(() => {
    if (isVisible) hideSplashScreen();
  }, [isVisible]);
  useReturnOfConnection(() => isVisible && tryIdentityServerAgain());

  if (!isVisible) return null;
  return (
    <View style={styles.overlay}>
      <TextsGate>
        <IdentityServerIsAway />
      </TextsGate>
    </View>
  );
};

const OfflineDialog = () => {
  const isOffline = !useIsConnected();
  const { isReady } = useStartUpView();
  return isReady ? <NetworkModal showModal={isOffline} onTryAgain={sendHeldRequests} /> : null;
};

/** The one view under the store: the screens between their bars, the dialogs over them, and the app's life. */
export const App = () => {
  useAppLife();

  return (
    <SafeAreaProvider>
      <DialogHost>
        <StoredStateGate>
          <Bars>
            <AppContainer />
            <OfflineDialog />
          </Bars>
        </StoredStateGate>
        <SplashCover />
        <IdentityServerDialog />
      </DialogHost>
    </SafeAreaProvider>
  );
};

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, backgroundColor: COLOR_WHITE },
});
