import { planSelectionRequest, readCart } from '@/features/checkout/cart';
import { getState } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { useLoad } from '@/ui/hooks/useRequest';
import { usePlanPageOpening } from '../shared/usePlanPageOpening';

const readPlansAndCart = async () => {
  if (!getState().planSelectionReducer.response) {
    const plans = await planSelectionRequest();
    if (plans.is !== 'answer') return plans;
  }
  return readCart((await AppStorage.getUserId()) ?? ' ');
};

/** Asks for the plans where they are missing, then for the cart. Gives the id of the plan to begin with. */
export const usePlanOpening = (msisdnPrice?: string) => {
  // A newcomer need not have a cart yet, and without plans the page stays covered.
  useLoad(readPlansAndCart, { onError: () => {} });
  return usePlanPageOpening(msisdnPrice);
};
