import { planSelectionRequest } from '@/features/catalogue/state/catalogue';
import { readOfferedPlans } from '@/features/catalogue/state/planChoices';
import { readCart } from '@/features/checkout/state/cart';
import { getState } from '@/services/state/handle';
import { failed } from '@/services/state/outcome';
import { AppStorage } from '@/services/storage/AppStorage';
import { useLoad } from '@/ui/hooks/useRequest';
import { usePlanPageOpening } from '../shared/usePlanPageOpening';

const hasPlans = () => !!readOfferedPlans(getState().planSelectionReducer.response)?.length;

const readPlansAndCart = async () => {
  if (!hasPlans()) await planSelectionRequest();
  return hasPlans() ? readCart((await AppStorage.getUserId()) ?? ' ') : failed();
};

/** The page is ready with the plans and the cart: saved without a look at it, the cart would lose its SIM. */
export const usePlanOpening = (msisdnPrice?: string) => {
  // After a failure the cover stays, and offers another try.
  const { reload, isBusy, hasAnswered } = useLoad(readPlansAndCart, { onError: () => {} });
  return { defaultPlanId: usePlanPageOpening(msisdnPrice), isReady: hasAnswered, isBusy, reload };
};
