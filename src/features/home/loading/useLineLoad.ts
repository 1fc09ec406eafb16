import { useRef, useState } from 'react';
import type { UserProfile } from '@/features/profile/state/profile';
import { type AppState, useSlice } from '@/services/state/appState';
import { getState } from '@/services/state/handle';
import { attempt } from '@/services/state/tasks';
import { useOnChange } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import { reloadLine } from '../state/reloadLine';
import { fetchDataUsage } from './loaders';

const CATALOGUE_RETRIES = 4;

type Catalogue = AppState['productCatalogReducer'];

const readUsage = attempt((line: { profile: UserProfile; catalogue: Catalogue }) =>
  fetchDataUsage(line.profile),
);

/**
 * Follows each profile and each catalogue with the usage. A new catalogue means a purchase: until the usage has been
 * read after it nothing is up to date, and what was just bought must not be offered once more.
 */
export const useLineLoad = (profile: UserProfile | null) => {
  const catalogue = useSlice('productCatalogReducer');
  const [readWith, setReadWith] = useState<Catalogue>();
  const retries = useRef(0);

  const end = (_: unknown, line: { catalogue: Catalogue }) => setReadWith(line.catalogue);
  const usage = useRequest(readUsage, { onAnswer: end, onError: end, newestWins: true, actsCovered: true });

  const load = () => {
    const { productCatalogReducer: held, authReducer } = getState();
    if (!profile || !authReducer.loginData || held.isFetchingCatalog) return;
    if (held.catalogItemsData) usage.send({ profile, catalogue: held });
    else reloadLine(profile.phoneNo);
  };
  useOnChange(profile, load);

  useOnChange(catalogue, ({ error, catalogItemsData }) => {
    if (error !== null && profile && retries.current++ < CATALOGUE_RETRIES) reloadLine(profile.phoneNo);
    else if (error !== null && !catalogItemsData) setReadWith(catalogue);
    else load();
  });

  return { isUpToDate: readWith === catalogue, startAnew: () => setReadWith(undefined) };
};
