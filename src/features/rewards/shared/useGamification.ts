import { useIsFocused } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { getProfileData } from '@/features/profile/state/profileApi';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { APP_EVENTS_ENUM, GAMIFICATION_API_POLLING_TIMEOUT, POPUPS } from '@/services/constants/app';
import { showAlert } from '@/services/device/alert';
import { type AppState, useAppSelector } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { useAppEvent } from '@/ui/hooks/events';
import { useLater, useNewest, useOnChange, useOnMount } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import type { usePopupHandler } from '@/ui/sheets/usePopupHandler';
import {
  clearGamificationExplicitError,
  clearGamificationUrl,
  getGamificationConfig,
  getGamificationPollingWebviewUrl,
  getGamificationWebviewUrl,
  startGamificationPolling,
  stopGamificationPolling,
} from '../state/game';

const POLL_EVERY = 2000;

type Home = Pick<ReturnType<typeof usePopupHandler>, 'openPopup' | 'closePopup' | 'currentStatePopup'> & {
  /** Not known yet: no play is offered. */
  disableControls?: boolean;
};

const isGameOn = ({ gamificationReducer: game }: AppState) =>
  Boolean(game.gamificationConfigData?.isGamificationEnabled) && !game.gamificationConfigError;

/** The address of a play that a poll has found. */
const findPrize = ({ gamificationReducer: game }: AppState) => {
  const isInDoubt =
    game.gamificationLoading || game.gamificationExplicitCallError || game.gamificationPollingError;
  const { webviewUrl, openWebViewAutomatically } = game.gamificationData ?? {};
  return isInDoubt || openWebViewAutomatically ? undefined : webviewUrl;
};

/** Asks for a while whether a play was won: once for whoever has a plan, and after each purchase. */
const usePrizePolls = (isEnabled: boolean, isPlaying: boolean) => {
  const isPlanActive = useAppSelector(state => state.usageReducer.lastUsage?.status === 'active');
  const hasPolled = useRef(false);
  const later = useLater();
  const newest = useNewest(isPlaying);
  // During the game it would find the very play that is on.
  const look = () => void (newest.current || getGamificationPollingWebviewUrl());

  const poll = () => {
    if (!isEnabled) return;
    dispatchAction(startGamificationPolling());
    for (let time = POLL_EVERY; time < GAMIFICATION_API_POLLING_TIMEOUT; time += POLL_EVERY) {
      later(look, time);
    }
    later(() => dispatchAction(stopGamificationPolling()), GAMIFICATION_API_POLLING_TIMEOUT);
  };
  useAppEvent(APP_EVENTS_ENUM.startGamificationApiPoll, poll);
  useOnChange(isEnabled && isPlanActive, isDue => {
    if (!isDue || hasPolled.current) return;
    hasPolled.current = true;
    poll();
  });
};

/** The game on the home screen: invites whoever has won a play, and opens the game. */
export const useGamification = ({
  openPopup,
  closePopup,
  currentStatePopup,
  disableControls = true,
}: Home) => {
  const isEnabled = useAppSelector(isGameOn);
  const prize = useAppSelector(findPrize);
  const isFocused = useIsFocused();
  const [gamificationUrl, setGamificationUrl] = useState('');
  const [wasSheetShown, setWasSheetShown] = useState(false);
  const isFromBanner = useRef(false);

  const isViewOpen = currentStatePopup === POPUPS.GamificationWebViewModal.key;

  useOnMount(() => void getGamificationConfig());
  usePrizePolls(isEnabled, isViewOpen);
  useAppEvent(APP_EVENTS_ENUM.startGamificationApiPoll, () => setWasSheetShown(false));

  useOnChange(prize, () => prize && dispatchAction(stopGamificationPolling()));
  useOnChange(isFocused && !disableControls && !wasSheetShown && !isViewOpen && prize, isDue => {
    if (isDue) openPopup(POPUPS.GamificationEnterPopup);
  });

  const play = (address = '') => {
    setGamificationUrl(address);
    dispatchAction(clearGamificationUrl());
    trackEvent(strings('event_gamification_webview_opened'));
  };
  const game = useRequest(getGamificationWebviewUrl, {
    onAnswer: ({ webviewUrl }) => {
      trackEvent(strings('event_gamification_banner_clicked'));
      if (isViewOpen) play(webviewUrl);
    },
    onError: () => {
      dispatchAction(clearGamificationExplicitError());
      // Whoever has left the game meanwhile may be looking at another popup.
      if (!isViewOpen) return;
      closePopup(POPUPS.GamificationWebViewModal);
      showAlert(strings('error_generic_message'), '', [{ text: strings('error_close') }]);
    },
  });

  useOnChange(isViewOpen, () => {
    if (!isViewOpen) setGamificationUrl('');
    else if (isFromBanner.current || !prize) game.send();
    else play(prize);
  });

  return {
    gamificationUrl,
    gamificationFeatureEnabled: isEnabled,
    onModalClose: () => {
      // The last poll before the game may have answered during it.
      dispatchAction(clearGamificationUrl());
      closePopup(POPUPS.GamificationWebViewModal);
      getProfileData();
    },
    onBannerEnterClick: () => {
      isFromBanner.current = true;
      openPopup(POPUPS.GamificationWebViewModal);
    },
    onGamificationBottomSheetButtonPress: () => {
      if (!prize) return;
      closePopup(POPUPS.GamificationEnterPopup, {
        emptyQueue: true,
        openNext: POPUPS.GamificationWebViewModal,
      });
    },
    onGamificationBottomSheetOpened: () => setWasSheetShown(true),
  };
};
