import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { dispatchAction } from '@/services/state/handle';
import { useOnMount } from '@/ui/hooks/timing';
import { isHomeDataCompletelyLoaded } from '../homeLoaded';
import { usePreviousPlan } from '../plan/usePreviousPlan';
import { useHomeContent } from './useHomeContent';
import { useHomeStart } from './useHomeStart';
import { useLineLoad } from './useLineLoad';
import { useProfile } from './useProfile';
import { useRefresh } from './useRefresh';

/** Opens the tabs once the first load has ended, or when the user comes back after that. */
const useHomeLoadedFlag = (isLoading: boolean) => {
  const isFocused = useIsFocused();
  useOnMount(() => dispatchAction(isHomeDataCompletelyLoaded(false)));
  useEffect(() => {
    if (isFocused && !isLoading) dispatchAction(isHomeDataCompletelyLoaded(true));
  }, [isFocused, isLoading]);
};

/** One reading leads to the next: the profile, the catalogue, the usage and, without a plan, the last one. */
export const useHomeData = () => {
  const { profile, isProfileMissing } = useProfile();
  const isStarted = useHomeStart();
  const { isUpToDate, startAnew } = useLineLoad(profile);
  const content = useHomeContent(profile);
  const { previousPlan, isAwaited } = usePreviousPlan(content.usageData, profile);
  const { refreshHome, rememberAvatarOpened } = useRefresh();

  const isLoading = !isStarted || (!isProfileMissing && (!isUpToDate || isAwaited));
  useHomeLoadedFlag(isLoading);

  const tryAgain = () => {
    startAnew();
    refreshHome();
  };
  return { profile, content, previousPlan, isLoading, refreshHome, tryAgain, rememberAvatarOpened };
};
