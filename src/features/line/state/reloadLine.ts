import { createAction } from '@reduxjs/toolkit';
import { actionGetItemCatalogError, getProductCatalog } from '@/features/catalogue/state/subscriberCatalogue';
import type { AppState } from '@/services/state/appState';
import { dispatchAction, getState, stateFulfils } from '@/services/state/handle';
import { slice } from '@/services/state/slice';
import { getSubscriptionRequest } from './subscription';
import { getUsageDetails } from './usage';

/** Forgets the add-ons that were picked for abroad, as every change of the line does but a top-up. */
export const clearSavedAddon = createAction('ACTION_CLEAR_SAVED_ADDON');

type Reading = {
  /** Money, plan or allowance have changed. What was known is hidden until the end: nothing is to be bought twice. */
  isAfterChange: boolean;
};
const lineReading = createAction<Reading | null>('LINE_READING');

type Line = {
  /** The newest reading, until it ends. */
  reading: Reading | null;
  /** How often the catalogue could not be read since the sign-in. */
  failures: number;
};

export const lineReducer = slice<Line>({ reading: null, failures: 0 }, on => {
  on(lineReading, reading => ({ reading }));
  on(actionGetItemCatalogError, (_, { failures }) => ({ failures: failures + 1 }));
});

/** From the profile's request until the usage is there, or cannot be had. */
export const isLineBeingRead = ({ profileReducer, lineReducer }: AppState) =>
  profileReducer.isFetching || Boolean(lineReducer.reading);

const hasCatalogue = () => Boolean(getState().productCatalogReducer.catalogItemsData);

/** Reads the line's record once, and a locked line's each time: it may have been topped up. */
const askForSubscription = (msisdn: string) => {
  const { subscriptionData, subscriptionDisabled, disableApp } = getState().subscriptionReducer;
  if (!subscriptionData || subscriptionDisabled || disableApp) {
    dispatchAction(getSubscriptionRequest({ msisdn }));
  }
};

/**
 * Reads the locks, what is on sale, where that is missing or may have changed, and then the usage. The newest reading
 * wins.
 */
export const readLine = async (msisdn?: string, hasChanged = false) => {
  if (!msisdn) return;
  askForSubscription(msisdn);
  const reading = { isAfterChange: hasChanged || Boolean(getState().lineReducer.reading?.isAfterChange) };
  const isNewest = () => getState().lineReducer.reading === reading;
  dispatchAction(lineReading(reading));

  // What an older reading has asked for serves this one, too.
  if (!hasChanged) await stateFulfils(state => !state.productCatalogReducer.isFetchingCatalog);
  // After a failure the one that is held may be from before a change.
  let isWanted = hasChanged || !hasCatalogue() || getState().productCatalogReducer.error !== null;
  while (isWanted && isNewest()) {
    await getProductCatalog(msisdn);
    // Only the first outage is met with more attempts.
    isWanted = !hasCatalogue() && getState().lineReducer.failures < 5;
  }
  if (isNewest() && (hasCatalogue() || reading.isAfterChange)) await getUsageDetails(msisdn);
  if (isNewest()) dispatchAction(lineReading(null));
};

/** Reads the line anew after a top-up. What was chosen to be paid with it stays chosen. */
export const reloadAfterTopUp = () => readLine(getState().profileReducer.profile?.phoneNo, true);

/** Reads the line anew after a change of money, plan or allowance. */
export const reloadLine = () => {
  dispatchAction(clearSavedAddon());
  return reloadAfterTopUp();
};
