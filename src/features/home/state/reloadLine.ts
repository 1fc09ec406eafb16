import { createAction } from '@reduxjs/toolkit';
import { clearSavedAddon } from '@/features/addons/state/savedAddons';
import type { AppState } from '@/services/state/appState';
import { dispatchAction, getState, stateFulfils } from '@/services/state/handle';
import { slice } from '@/services/state/slice';
import { getProductCatalog } from './productCatalog';
import { getUsageDetails } from './usage';

type Reading = {
  /** Money, plan or allowance have changed. What was known is hidden until the end: nothing is to be bought twice. */
  isAfterChange: boolean;
};
const lineReading = createAction<Reading | null>('LINE_READING');

/** The newest reading of the line, until it ends. */
export const lineReducer = slice<{ reading: Reading | null }>({ reading: null }, on => {
  on(lineReading, reading => ({ reading }));
});

/** From the profile's request until the usage is there, or cannot be had. */
export const isLineBeingRead = ({ profileReducer, lineReducer }: AppState) =>
  profileReducer.isFetching || Boolean(lineReducer.reading);

const readCatalogue = (msisdn: string) => {
  dispatchAction(clearSavedAddon());
  return getProductCatalog(msisdn);
};

/** Reads what is on sale, where that is missing or may have changed, and then the usage. The newest reading wins. */
export const readLine = async (msisdn?: string, hasChanged = false) => {
  if (!msisdn) return;
  const reading = { isAfterChange: hasChanged || Boolean(getState().lineReducer.reading?.isAfterChange) };
  const isNewest = () => getState().lineReducer.reading === reading;
  const hasCatalogue = () => Boolean(getState().productCatalogReducer.catalogItemsData);
  dispatchAction(lineReading(reading));

  if (hasChanged) await readCatalogue(msisdn);
  // What an older reading has asked for serves this one, too.
  else await stateFulfils(state => !state.productCatalogReducer.isFetchingCatalog);
  for (let tries = 5; tries && !hasCatalogue() && isNewest(); tries--) await readCatalogue(msisdn);
  if (hasCatalogue() && isNewest()) await getUsageDetails(msisdn);
  if (isNewest()) dispatchAction(lineReading(null));
};

/** Reads the line anew after a change of money, plan or allowance. */
export const reloadLine = () => readLine(getState().profileReducer.profile?.phoneNo, true);
