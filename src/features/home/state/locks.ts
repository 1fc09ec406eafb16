import { type AppState, useAppSelector } from '@/services/state/appState';

/**
 * Whether the identity checks or a closed line lock the controls; nothing until that is known. The checks' flag follows
 * a closed line too, but each reading of the profile resets it for a moment.
 */
export const areControlsDisabled = ({ kycReducer, subscriptionReducer }: AppState) =>
  subscriptionReducer.disableApp || kycReducer.disableControls;

/** What the subscriber may not touch now. */
export const useLocks = () => {
  /** Locks the balance and the top-up too. */
  const disableControls = Boolean(useAppSelector(areControlsDisabled));
  const isSubscriptionDisabled = useAppSelector(state => state.subscriptionReducer.subscriptionDisabled);
  return { disableControls, isLocked: disableControls || isSubscriptionDisabled };
};
