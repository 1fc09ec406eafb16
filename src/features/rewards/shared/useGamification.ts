import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { shallowEqual, useSelector } from 'react-redux';
import { useProfileApi } from '@/features/profile/profileApi';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { appEventBus } from '@/services/appEventBus';
import { APP_EVENTS_ENUM, GAMIFICATION_API_POLLING_TIMEOUT, POPUPS } from '@/services/constants/app';
import { showAlert } from '@/services/device/alert';
import type { AppState } from '@/services/state/appState';
import { dispatchAction, getState } from '@/services/state/handle';
import type { usePopupHandler } from '@/ui/sheets/usePopupHandler';
import {
  clearGamificationExplicitError,
  clearGamificationUrl,
  startGamificationPolling,
  stopGamificationPolling,
  useGamificationApi,
} from '../game';

const POLL_EVERY = 2000;

type Home = Pick<ReturnType<typeof usePopupHandler>, 'openPopup' | 'closePopup' | 'currentStatePopup'> & {
  /** Not known yet: no play is offered. */
  disableControls?: boolean;
};

/** Most polls find no prize, and redraw nothing. */
const readGame = ({ gamificationReducer: game }: AppState) => {
  const prize = game.gamificationData?.webviewUrl ? game.gamificationData : null;
  return {
    isEnabled: game.gamificationConfigData?.isGamificationEnabled,
    configError: game.gamificationConfigError,
    explicitError: game.gamificationExplicitCallError,
    prize,
    isPrizeReady:
      Boolean(prize) &&
      !game.gamificationLoading &&
      !game.gamificationExplicitCallError &&
      !game.gamificationPollingError,
  };
};

/** Asks for a while whether a purchase has won a play. */
const usePolling = () => {
  const { getGamificationPollingWebviewUrl } = useGamificationApi();
  return () => {
    const { gamificationConfigData, gamificationConfigError } = getState().gamificationReducer;
    if (gamificationConfigError || !gamificationConfigData?.isGamificationEnabled) return;
    dispatchAction(startGamificationPolling());
    const polls = setInterval(getGamificationPollingWebviewUrl, POLL_EVERY);
    setTimeout(() => {
      clearInterval(polls);
      dispatchAction(stopGamificationPolling());
    }, GAMIFICATION_API_POLLING_TIMEOUT);
  };
};

/** The game on the home screen: invites whoever has won a play, and opens the game. */
export const useGamification = ({
  openPopup,
  closePopup,
  currentStatePopup,
  disableControls = true,
}: Home) => {
  const { isEnabled, configError, explicitError, prize, isPrizeReady } = useSelector(readGame, shallowEqual);
  const isPlanActive = useSelector((state: AppState) => state.usageReducer.usageData?.status === 'active');
  const isFocused = useIsFocused();
  const { getGamificationConfig, getGamificationWebviewUrl } = useGamificationApi();
  const { getProfileData } = useProfileApi();
  const startPolling = usePolling();
  const [gamificationUrl, setGamificationUrl] = useState('');
  const marks = useRef({ hasPolled: false, isFromBanner: false, wasSheetShown: false }).current;

  useEffect(() => {
    const pollAfterPurchase = () => {
      marks.wasSheetShown = false;
      startPolling();
    };
    appEventBus.on(APP_EVENTS_ENUM.startGamificationApiPoll, pollAfterPurchase);
    getGamificationConfig();
    return () => {
      appEventBus.removeListener(APP_EVENTS_ENUM.startGamificationApiPoll, pollAfterPurchase);
      dispatchAction(stopGamificationPolling());
      dispatchAction(clearGamificationUrl());
    };
  }, []);

  useEffect(() => {
    if (marks.hasPolled || !isPlanActive || !isEnabled || configError) return;
    marks.hasPolled = true;
    startPolling();
  }, [isPlanActive, isEnabled, configError]);

  const play = () => {
    setGamificationUrl(prize?.webviewUrl ?? '');
    dispatchAction(clearGamificationUrl());
    trackEvent(strings('event_gamification_webview_opened'));
  };

  useEffect(() => {
    if (!isPrizeReady) return;
    dispatchAction(stopGamificationPolling());
    if (prize?.openWebViewAutomatically) play();
    else if (!marks.wasSheetShown && !disableControls) openPopup(POPUPS.GamificationEnterPopup);
  }, [isPrizeReady, prize, disableControls, isFocused]);

  const askForGame = async () => {
    if ((await getGamificationWebviewUrl()).is === 'answer')
      trackEvent(strings('event_gamification_banner_clicked'));
  };

  useEffect(() => {
    if (currentStatePopup !== POPUPS.GamificationWebViewModal.key) return;
    if (marks.isFromBanner) askForGame();
    else play();
  }, [currentStatePopup]);

  useEffect(() => {
    if (!explicitError) return;
    closePopup(POPUPS.GamificationWebViewModal);
    showAlert(strings('error_generic_message'), '', [
      { text: strings('error_close'), onPress: () => dispatchAction(clearGamificationExplicitError()) },
    ]);
  }, [explicitError]);

  return {
    gamificationUrl,
    gamificationFeatureEnabled: isEnabled,
    onModalClose: () => {
      closePopup(POPUPS.GamificationWebViewModal);
      setGamificationUrl('');
      getProfileData();
    },
    onBannerEnterClick: () => {
      marks.isFromBanner = true;
      openPopup(POPUPS.GamificationWebViewModal);
    },
    onGamificationBottomSheetButtonPress: () => {
      if (!isPrizeReady) return;
      closePopup(POPUPS.GamificationEnterPopup, {
        emptyQueue: true,
        openNext: POPUPS.GamificationWebViewModal,
      });
    },
    onGamificationBottomSheetOpened: () => {
      marks.wasSheetShown = true;
    },
  };
};
