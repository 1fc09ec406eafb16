import { useState } from 'react';
import { setAddons } from '@/features/line/state/activeAddons';
import type { UsageData } from '@/features/line/state/usage';
import type { UserProfile } from '@/features/profile/state/profile';
import { reportBug } from '@/services/bugs';
import { refreshInbox } from '@/services/inbox';
import { logError } from '@/services/logger';
import { useSlice } from '@/services/state/appState';
import { dispatchAction, getState } from '@/services/state/handle';
import { useOnChange } from '@/ui/hooks/timing';
import { emptyContent, getRenewableAddons, usageDataMapper, type HomeContent } from '../state/content';

const readUsage = (usageData: UsageData, previous: HomeContent): HomeContent => {
  const productCatalogList = getState().productCatalogReducer.catalogItemsData?.Results ?? [];
  try {
    return usageDataMapper(usageData, productCatalogList, previous);
  } catch (bug) {
    reportBug(bug, 'The usage could not be read');
    return { ...emptyContent, usageData, productCatalogList };
  }
};

/**
 * What the home screen shows, whichever screen asked for the usage. It stays while that is read again. After a failure
 * it is empty: the last known usage may be from before a purchase.
 */
export const useHomeContent = (profile: UserProfile | null) => {
  const { usageData, error } = useSlice('usageReducer');
  const [content, setContent] = useState(emptyContent);

  // While drawing: whoever sees that the line has been read finds what it brought.
  if (error && content !== emptyContent) setContent(emptyContent);
  if (usageData && usageData !== content.usageData) setContent(readUsage(usageData, content));

  useOnChange(content, () => {
    if (!content.usageData) return;
    dispatchAction(setAddons({ allAddons: getRenewableAddons(content), byop: content.byop ?? {} }));
    refreshInbox().catch(logError);
  });

  return profile ? content : emptyContent;
};
