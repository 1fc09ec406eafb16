import { useEffect } from 'react';
import { dispatchAction } from '@/services/state/handle';
import { useOnMount } from '@/ui/hooks/timing';
import { usePreviousPlan } from '../plan/usePreviousPlan';
import { isHomeDataCompletelyLoaded } from '../state/homeLoaded';
import { useHomeContent } from './useHomeContent';
import { useHomeRefresh } from './useHomeRefresh';
import { useHomeStart } from './useHomeStart';
import { useLineLoad } from './useLineLoad';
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
  const { profile, isProfileMissing } = useProfile();
  const isStarted = useHomeStart();
  const { isUpToDate, startAnew } = useLineLoad(profile);
  const content = useHomeContent(profile);
  const { previousPlan, isAwaited } = usePreviousPlan(content.usageData, profile);
  const { refreshHome, rememberAvatarOpened } = useHomeRefresh();

  const isLoading = !isStarted || (!isProfileMissing && (!isUpToDate || isAwaited));
  useHomeLoadedFlag(isLoading);

  const tryAgain = () => {
    startAnew();
    refreshHome();
  };
  return { profile, content, previousPlan, isLoading, refreshHome, tryAgain, rememberAvatarOpened };
};
