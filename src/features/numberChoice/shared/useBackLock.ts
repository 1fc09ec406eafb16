import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { isPortIn } from '@/features/newLine/state/journey';
import { heldSession } from '@/features/newLine/state/userSession';
import { type AppState, useAppSelector } from '@/services/state/appState';
import { useNoBackKey } from '@/ui/hooks/useBackKey';

/** An account that was made in this run is unknown to the session from the start. */
export const hasRegistered = (state: AppState) =>
  heldSession(state)?.userDetails?.userRegistrationStage === 'OTP_VERIFIED' ||
  state.accountActivationReducer.response?.status === 'ACCOUNT_REGISTERED';

/** A number that is being moved over is confirmed already: there is no way back behind that. */
export const isNumberMoving = (state: AppState) =>
  hasRegistered(state) && isPortIn((heldSession(state) ?? state.journeyReducer).journeyType);

/** Takes the back key away once the page is in front with a reason for it, and for as long as the page lives. */
export const useBackLock = (hasReason: (state: AppState) => boolean) => {
  const [isLocked, setIsLocked] = useState(false);
  const isFocused = useIsFocused();
  if (useAppSelector(hasReason) && isFocused && !isLocked) setIsLocked(true);
  useNoBackKey(isLocked);
  return isLocked;
};
