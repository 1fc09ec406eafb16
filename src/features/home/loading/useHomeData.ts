import { useEffect } from 'react';
import { isLineBeingRead } from '@/features/line/state/reloadLine';
import { actionCreditCardGetRequest } from '@/features/payments/state/cards';
import { getUserRewardStatus } from '@/features/profile/state/profileApi';
import { useAppSelector, useSlice } from '@/services/state/appState';
import { dispatchAction, getState } from '@/services/state/handle';
import { useOnChange, useOnMount } from '@/ui/hooks/timing';
import { usePreviousPlan } from '../plan/usePreviousPlan';
import { isHomeDataCompletelyLoaded } from '../state/homeLoaded';
import { useHomeContent } from './useHomeContent';
import { useHomeRefresh } from './useHomeRefresh';
import { useHomeStart } from './useHomeStart';
import { useProfile } from './useProfile';

/** Opens the tabs once the first load has ended, wherever the user is by then: a link may have led him into another tab. */
const useHomeLoadedFlag = (isLoading: boolean) => {
  useOnMount(() => dispatchAction(isHomeDataCompletelyLoaded(false)));
  useEffect(() => {
    if (!isLoading) dispatchAction(isHomeDataCompletelyLoaded(true));
  }, [isLoading]);
};

/** Nobody waits for these. */
const readRewardAndCards = async () => {
  const { profile } = getState().profileReducer;
  if (!profile || (await getUserRewardStatus(profile.phoneNo)).is === 'void') return;
  const { cardGetResponse } = getState().creditCardSessionReducer;
  if (!cardGetResponse && profile.externalID) dispatchAction(actionCreditCardGetRequest(profile.externalID));
};

/** One reading leads to the next: the profile, the catalogue, the usage and, without a plan, the last one. */
export const useHomeData = () => {
  const profile = useProfile();
  const isStarted = useHomeStart();
  const content = useHomeContent(profile);
  const { previousPlan, isAwaited } = usePreviousPlan(content.usageData, profile);
  const { refreshHome, rememberAvatarOpened } = useHomeRefresh();

  const { reading } = useSlice('lineReducer');
  useOnChange(reading, () => void (reading || readRewardAndCards()));

  // Without a profile there is no line to wait for.
  const isBeingRead = useAppSelector(state =>
    profile ? isLineBeingRead(state) : state.profileReducer.isFetching,
  );
  const isLoading = !isStarted || reading?.isAfterChange || isAwaited || (!content.usageData && isBeingRead);
  useHomeLoadedFlag(isLoading);
  return { profile, content, previousPlan, isLoading, refreshHome, rememberAvatarOpened };
};
