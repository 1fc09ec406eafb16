import { useSelector } from 'react-redux';
import type { AppState } from '@/services/state/appState';

/** What the subscriber may not touch now. */
export const useLocks = () => {
  /** By the identity checks: this one locks the balance and the top-up too. */
  const disableControls = useSelector((state: AppState) => Boolean(state.kycReducer.disableControls));
  const isSubscriptionDisabled = useSelector(
    (state: AppState) => state.subscriptionReducer.subscriptionDisabled,
  );
  return { disableControls, isLocked: disableControls || isSubscriptionDisabled };
};
