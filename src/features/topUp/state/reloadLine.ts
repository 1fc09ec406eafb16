import { clearSavedAddon } from '@/features/addons/state/savedAddons';
import { getProductCatalog } from '@/features/home/state/productCatalog';
import { dispatchAction, getState } from '@/services/state/handle';

export const getOwnNumber = () => getState().profileReducer.profile?.phoneNo;

/** After money or data has moved: the home screen follows each new catalogue with the usage. */
export const reloadLine = () => {
  getProductCatalog(getOwnNumber());
  dispatchAction(clearSavedAddon());
};
