import { useRef } from 'react';
import { useSelector } from 'react-redux';
import { actionGetOnlyUserDetailsOnboardingClear } from '@/features/newLine/userDetails';
import { useProfileApi } from '@/features/profile/profileApi';
import type { AppState } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { useOnChange } from '@/ui/hooks/timing';

/** Gives a function that finds out through which provider, if any, an account was made. */
export function useLoginProvider(onFound: (loginProvider?: string) => void) {
  const details = useSelector((state: AppState) => state.getOnlyUserDetailsOnboardingReducer);
  const { getOnlyUserDetails } = useProfileApi();
  const isAsking = useRef(false);

  useOnChange(details, (now, before) => {
    // An empty answer changes no value, but it ends the loading. Offline, an error comes without any loading.
    const hasEnded = !now.isLoadingUserDetails && (before.isLoadingUserDetails || now.errorUserDetails);
    if (!isAsking.current || !hasEnded) return;
    isAsking.current = false;
    dispatchAction(actionGetOnlyUserDetailsOnboardingClear());
    onFound(now.responseUserDetails?.loginProvider);
  });

  return (username: string) => {
    isAsking.current = true;
    dispatchAction(actionGetOnlyUserDetailsOnboardingClear());
    getOnlyUserDetails(username);
  };
}
