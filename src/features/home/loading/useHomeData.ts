import { useEffect } from 'react';
import { useAppSelector } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { useOnMount } from '@/ui/hooks/timing';
import { usePreviousPlan } from '../plan/usePreviousPlan';
import { isHomeDataCompletelyLoaded } from '../state/homeLoaded';
import { isLineBeingRead } from '../state/reloadLine';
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

/** One reading leads to the next: the profile, the catalogue, the usage and, without a plan, the last one. */
export const useHomeData = () => {
  const profile = useProfile();
  const isStarted = useHomeStart();
  const content = useHomeContent(profile);
  const { previousPlan, isAwaited } = usePreviousPlan(content.usageData, profile);
  const { refreshHome, rememberAvatarOpened } = useHomeRefresh();

  const isOld = useAppSelector(state => state.lineReducer.reading?.isAfterChange);
  const isBeingRead = useAppSelector(isLineBeingRead);
  const isLoading = !isStarted || isOld || isAwaited || (!content.usageData && isBeingRead);
  useHomeLoadedFlag(isLoading);
  return { profile, content, previousPlan, isLoading, refreshHome, rememberAvatarOpened };
};
