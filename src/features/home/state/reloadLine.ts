import { clearSavedAddon } from '@/features/addons/state/savedAddons';
import { getOwnNumber } from '@/features/profile/state/profile';
import { dispatchAction } from '@/services/state/handle';
import { getProductCatalog } from './productCatalog';

/**
 * For when money, a plan or an allowance has changed: reads the catalogue, which Home follows with the usage. Only Home
 * names the number, since at its start the store has no profile yet.
 */
export const reloadLine = (msisdn = getOwnNumber()) => {
  dispatchAction(clearSavedAddon());
  return getProductCatalog(msisdn);
};
