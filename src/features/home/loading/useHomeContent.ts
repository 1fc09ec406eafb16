import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { setAddons } from '@/features/addons/activeAddons';
import { isUserPlanValidBasedOnUsageData } from '@/features/plans/planHelpers';
import type { UserProfile } from '@/features/profile/profile';
import { refreshInbox } from '@/services/inbox';
import { logError } from '@/services/logger';
import type { AppState } from '@/services/state/appState';
import { dispatchAction, getState, stateFulfils } from '@/services/state/handle';
import { emptyContent, getRenewableAddons, usageDataMapper, type HomeContent } from '../content';
import { isHomeDataCompletelyLoaded } from '../homeLoaded';
import { usePlanHistoryApi } from '../planHistory';
import type { UsageData } from '../usage';
import { useLoaders } from './loaders';

const CATALOGUE_RETRIES = 4;

const readUsage = (usageData: UsageData, previous: HomeContent): HomeContent => {
  const productCatalogList = getState().productCatalogReducer.catalogItemsData?.Results ?? [];
  try {
    return usageDataMapper(usageData, productCatalogList, previous);
  } catch (failure) {
    logError('The usage could not be read', failure);
    return { ...emptyContent, usageData, productCatalogList };
  }
};

/** Opens the tabs once the first load has ended, or when the user comes back after that. */
const useHomeLoadedFlag = (isLoading: boolean) => {
  const isFocused = useIsFocused();
  const isLoaded = useRef(false);
  const told = useRef<boolean>(undefined);
  useEffect(() => {
    if (!isLoading) isLoaded.current = true;
    if (!isFocused || told.current === isLoaded.current) return;
    told.current = isLoaded.current;
    dispatchAction(isHomeDataCompletelyLoaded(isLoaded.current));
  }, [isFocused, isLoading]);
};

/**
 * What the home screen shows. It appears as soon as the usage has been read, and stays while that is read again.
 * Only a purchase, after which the catalogue is fetched anew, brings the spinner back: what was bought must not be
 * offered once more.
 */
export const useHomeContent = (profile: UserProfile | null, isStarted: boolean) => {
  const { usageData, error: usageError } = useSelector((state: AppState) => state.usageReducer);
  const {
    catalogItemsData,
    isFetchingCatalog,
    error: catalogueError,
  } = useSelector((state: AppState) => state.productCatalogReducer);
  const hasNoProfile = useSelector(({ profileReducer }: AppState) =>
    Boolean(profileReducer.error && !profileReducer.profile),
  );
  const { fetchCatalogue, fetchDataUsage } = useLoaders();
  const { getPlanHistory } = usePlanHistoryApi();
  const [content, setContent] = useState(emptyContent);
  const [isReading, setIsReading] = useState(true);
  const retries = useRef(0);
  const isLoading = isReading || !isStarted;
  useHomeLoadedFlag(isLoading);

  useEffect(() => {
    if (isFetchingCatalog) setIsReading(true);
  }, [isFetchingCatalog]);

  useEffect(() => {
    if (isStarted && hasNoProfile) setIsReading(false);
  }, [isStarted, hasNoProfile]);

  const goOnWithCatalogue = () => {
    if (!profile?.phoneNo || isFetchingCatalog) return;
    if (catalogItemsData) fetchDataUsage(profile);
    if (catalogueError === null) return;
    if (retries.current < CATALOGUE_RETRIES) {
      retries.current += 1;
      fetchCatalogue(profile.phoneNo);
    } else if (!catalogItemsData) setIsReading(false);
  };
  useEffect(goOnWithCatalogue, [catalogItemsData, catalogueError]);

  const show = (next: HomeContent) => {
    setContent(next);
    setIsReading(false);
  };

  useEffect(() => {
    if (!usageData) {
      if (usageError) show(emptyContent);
      return;
    }
    let isOvertaken = false;
    const read = async () => {
      // Whoever has no plan is offered the last one again.
      if (!isUserPlanValidBasedOnUsageData(usageData)) {
        await getPlanHistory({ msisdn: profile?.phoneNo, type: 'PLAN' });
        // The answer reaches the store a moment later.
        await stateFulfils(({ planHistoryReducer }) => !planHistoryReducer.isFetchingPlanHistory);
      }
      if (isOvertaken) return;
      const next = readUsage(usageData, content);
      show(next);
      dispatchAction(setAddons({ allAddons: getRenewableAddons(next), byop: next.byop ?? {} }));
      refreshInbox().catch(logError);
    };
    read();
    return () => {
      isOvertaken = true;
    };
  }, [usageData, usageError]);

  return { content, isLoading, startLoading: () => setIsReading(true) };
};
