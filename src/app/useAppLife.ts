import AsyncStorage from '@react-native-async-storage/async-storage';
import { useEffect } from 'react';
import { AppState, type AppStateStatus, Dimensions, Linking, Platform } from 'react-native';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { askToTrack, startAttribution } from '@/services/attribution';
import { expectOpeningLink } from '@/services/device/links';
import { readRoute } from '@/services/device/links/readRoute';
import { isIos } from '@/services/device/platform';
import { restartApp } from '@/services/device/restart';
import { getRestart } from '@/services/device/restartMark';
import { logError } from '@/services/logger';
import { refreshRemoteContent } from '@/services/remoteVariables';
import { configureSocialSDKs } from '@/services/socialSignIn/configure';
import { APP_UPDATE_INFO_SHOWN_KEY, AppStorage } from '@/services/storage/AppStorage';
import { checkForUpdates, restartWithUpdate } from '@/services/updates';
import { APP_WINDOW, WIDEST_PHONE } from '@/theme/sizes';
import { dropHeldRequests } from './heldRequests';
import { tellOfReturn } from './startUp/analytics';

/** After two hours in the background the app starts afresh. */
const RESTART_AFTER = 7_200_000;
/**
 * For an update a quarter of an hour is enough. Whoever is back sooner may have confirmed a payment in his bank's app, or
 * read a code, and goes on where he was.
 */
const UPDATE_AFTER = 900_000;

/** The link that has brought the user back. An update can wait then, but what the app knows is as old as without one. */
let openedBy = '';

const checkIfNeedAppRestart = async () => {
  const leftAt = await AppStorage.getAppInBackgroundTime();
  const now = Date.now();
  AppStorage.setAppInBackgroundTime(now);
  if (!openedBy && now - leftAt >= UPDATE_AFTER && (await restartWithUpdate())) return;
  // A page that signs the user in answers by a link, too, with what must not be stored.
  if (now - leftAt >= RESTART_AFTER) restartApp(readRoute(openedBy));
};

// An iPhone passes through "inactive" on its way to the background.
const stateBeforeBackground = isIos ? 'inactive' : 'active';

const isAway = (state: AppStateStatus) => state === 'inactive' || state === 'background';

const handleAppStateChange = (previous: AppStateStatus, next: AppStateStatus) => {
  if (isAway(previous) && next === 'active') {
    dropHeldRequests();
    refreshRemoteContent().catch(logError);
    tellOfReturn();
  }
  if (next === 'background') openedBy = '';
  if (previous === 'active' && isAway(next)) trackEvent(strings('event_app_backgrounded'));
  if (previous === stateBeforeBackground && next === 'background')
    AppStorage.setAppInBackgroundTime(Date.now());
  if (previous === 'background' && next === 'active') checkIfNeedAppRestart().catch(logError);
};

const { scale } = Dimensions.get('window');

/**
 * The sizes of all screens are reckoned for the window of the start. When the user makes Android's display larger, the
 * scripts live on in a new, narrower window. A phone that saves power by fewer pixels keeps the width, one that is folded
 * the scale, and in a large window the app stays as wide as it was.
 */
const restartForDisplaySize = () => {
  const now = Dimensions.get('window');
  const hasOtherSizes = now.width <= WIDEST_PHONE && Math.round(now.width) !== Math.round(APP_WINDOW.width);
  if (Platform.OS === 'android' && now.scale !== scale && hasOtherSizes) restartApp();
};

/** Starts the services that live as long as the app, and follows its way to the background and back. */
export const useAppLife = () => {
  useEffect(() => {
    getRestart();
    startAttribution();
    askToTrack();
    checkForUpdates();
    configureSocialSDKs();
    AsyncStorage.setItem(APP_UPDATE_INFO_SHOWN_KEY, 'false').catch(logError);
    // A run that begins out of sight has nothing old to start afresh when the user first sees it.
    AppStorage.setAppInBackgroundTime(Date.now());

    let previous = AppState.currentState as AppStateStatus;
    const subscriptions = [
      AppState.addEventListener('change', next => {
        handleAppStateChange(previous, next);
        previous = next;
      }),
      Linking.addEventListener('url', ({ url }) => (openedBy = url)),
      Dimensions.addEventListener('change', restartForDisplaySize),
    ];
    restartForDisplaySize();
    return () => {
      subscriptions.forEach(subscription => subscription.remove());
      expectOpeningLink();
    };
  }, []);
};
