import { actionClearProfileReducer } from '@/features/profile/state/profile';
import { logError } from '@/services/logger';
import { useAppNavigation } from '@/services/navigation';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import { dispatchAction } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { saveUserCredential, type UserCredential } from '@/services/storage/credentials';
import { useRequest } from '@/ui/hooks/useRequest';
import { SERVER_FAILURE, signIn, type SignInError } from '../state/auth';
import { getSessionDetails, handleSessionData } from './afterSignIn';

/** The sign-in with a name and a password, typed or stored. */
export function usePasswordLogin(rememberMe: boolean, onError: (error: SignInError) => void) {
  const navigation = useAppNavigation();

  const enter = async ({ username, password }: UserCredential) => {
    dispatchAction(actionClearProfileReducer());
    logEventInUXCam(UxCamEvents.LoginMsisdn);
    const outcome = await signIn({ username, password });
    if (outcome.is !== 'answer') return outcome;
    // An earlier one with a provider's account may have led nowhere.
    AppStorage.setIsSocialLogin(false);
    saveUserCredential(username, password).catch(logError);
    (rememberMe ? AppStorage.setRememberMeFlag() : AppStorage.clearRememberMeFlag()).catch(logError);
    return getSessionDetails(username);
  };

  return useRequest(enter, {
    onAnswer: session => handleSessionData(navigation, session, () => onError({ error: SERVER_FAILURE })),
    onError: (error = { error: SERVER_FAILURE }) => onError(error),
  });
}
