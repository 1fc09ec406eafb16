import { clearSavedAddon } from '@/features/addons/state/savedAddons';
import { getProductCatalog } from '@/features/home/state/productCatalog';
import { getOwnNumber } from '@/features/profile/state/profile';
import { dispatchAction } from '@/services/state/handle';

/** After money or data has moved: the home screen follows each new catalogue with the usage. */
export const reloadLine = () => {
  getProductCatalog(getOwnNumber());
  dispatchAction(clearSavedAddon());
};
