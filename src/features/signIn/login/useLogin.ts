import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { useCart } from '@/features/checkout/cart';
import {
  getUserSessionClear,
  getUserSessionRequestLogin,
  type UserSession,
} from '@/features/newLine/userSession';
import { planSelectionClearRequest } from '@/features/plans/catalogue';
import { actionClearProfileReducer } from '@/features/profile/profile';
import { restoreNavigationState } from '@/features/session/restoreNavigation';
import { useReturnOfConnection } from '@/services/device/network';
import { logError } from '@/services/logger';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import type { AppState } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { NAVIGATION_LOGGED_IN_STATE, updateNavigationState } from '@/services/state/shell';
import {
  type Attempt,
  hasActiveLine,
  isUnfinishedJourney,
  prepareJourney,
  settleSignIn,
} from './afterSignIn';
import { actionResetToDefault, actionSignOutRequest, requestUserLogin, type SignInError } from '../auth';
import { useLater, useOnChange } from '@/ui/hooks/timing';

type Options = {
  navigation: NavigationProp<ParamListBase>;
  rememberMe: boolean;
  onError: (error: SignInError) => void;
};

/** The road from a sign-in, of whatever kind, into the app. */
export function useLogin({ navigation, rememberMe, onError }: Options) {
  // A sign-out counts, too: whoever signed in again before its end would be signed out by it.
  const { error, isLoggedIn, isLoading: isBusy } = useSelector((state: AppState) => state.authReducer);
  const { sessionResponse, sessionError } = useSelector((state: AppState) => state.userSessionReducer);
  const [isLoading, setIsLoading] = useState(false);
  const attempt = useRef<Attempt>({ username: '' });
  /** On while the screen goes on with a sign-in although another screen covers it. */
  const isActingCovered = useRef(false);
  const { planSelectionRequestV2 } = useCart();
  const later = useLater();

  const isActing = () => navigation.isFocused() || isActingCovered.current;

  const begin = (begun: Attempt) => {
    attempt.current = begun;
    setIsLoading(true);
  };
  const end = () => {
    isActingCovered.current = false;
    setIsLoading(false);
  };

  const signIn = (username: string, password: string, isTyped: boolean) => {
    dispatchAction(actionClearProfileReducer());
    begin(isTyped ? { username, password } : { username });
    logEventInUXCam(UxCamEvents.LoginMsisdn);
    dispatchAction(requestUserLogin({ username, password }));
  };

  /** Asks how far this user has come. */
  const getSessionDetails = async () => {
    dispatchAction(planSelectionClearRequest());
    await planSelectionRequestV2();
    dispatchAction(getUserSessionRequestLogin({ userId: attempt.current.username }));
  };

  const goOn = async (session: UserSession) => {
    if (hasActiveLine(session)) {
      end();
      dispatchAction(updateNavigationState(NAVIGATION_LOGGED_IN_STATE));
    } else if (isUnfinishedJourney(session)) {
      const screen = await prepareJourney(session);
      later(() => {
        end();
        restoreNavigationState(navigation, session.journeyType, screen, true, session).catch(logError);
      }, 200);
    } else {
      // Neither a line nor a journey: the user stays here, signed in.
      end();
      dispatchAction(getUserSessionClear());
      dispatchAction(actionResetToDefault());
    }
  };

  useEffect(() => {
    dispatchAction(getUserSessionClear());
    return () => {
      isActingCovered.current = false;
      dispatchAction(actionResetToDefault());
    };
  }, []);

  // What was held back while offline may never be sent.
  useReturnOfConnection(() => setIsLoading(false));
  useOnChange(isLoggedIn, () => {
    if (!isLoggedIn || !isActing()) return;
    settleSignIn(attempt.current, rememberMe);
    getSessionDetails();
  });
  useOnChange(sessionResponse, () => {
    if (sessionResponse && isActing()) goOn(sessionResponse);
  });
  useOnChange(sessionError, () => {
    if (!sessionError || !isActing()) return;
    dispatchAction(getUserSessionClear());
    dispatchAction(actionSignOutRequest());
    end();
  });
  useOnChange(error, () => {
    if (!error || !isActing()) return;
    end();
    onError(error);
  });

  return { error, isLoading: isLoading || isBusy, begin, end, signIn, isActing, isActingCovered };
}
