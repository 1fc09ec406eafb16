import { clearSavedAddon } from '@/features/addons/state/savedAddons';
import { getOwnNumber } from '@/features/profile/state/profile';
import { dispatchAction } from '@/services/state/handle';
import { getProductCatalog } from './productCatalog';

/**
 * Reads the line anew after a change of money, plan or allowance: the catalogue, which Home follows with the usage.
 * Only Home names the number: at its start the store has no profile yet.
 */
export const reloadLine = (msisdn = getOwnNumber()) => {
  dispatchAction(clearSavedAddon());
  return getProductCatalog(msisdn);
};
