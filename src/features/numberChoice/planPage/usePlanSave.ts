import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { UNLIMITED_DATA_VALUE } from '@/features/catalogue/state/plans';
import { actionUpdatePromotionCartClear } from '@/features/checkout/state/promotionCart';
import { clearSavedAddon } from '@/features/line/state/reloadLine';
import { isNewNumber, isPortIn, needsSim } from '@/features/newLine/state/journey';
import { DELIVERY_TYPE } from '@/services/constants/products';
import { logError } from '@/services/logger';
import { useAppNavigation } from '@/services/navigation';
import {
  ACCOUNT_CREATION,
  ACCOUNT_CREATION_MAIN,
  ADD_ON_SELECTION,
  CHECKOUT_SUMMARY,
  DELIVERY_DETAILS,
} from '@/services/routes';
import { dispatchAction, getState } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { useRequest } from '@/ui/hooks/useRequest';
import { type NumberRecord, readStoredNumber } from '../state/numberRecord';
import { cartWith } from '../state/planCart';
import { savePlanCart } from '../state/savePlanCart';

type Choice = { plan: PlanCombination; isSuggested: boolean; msisdnPrice?: string };

/** A number that was only asked about, not reserved anew, is not stored: the cart knows it. */
const readNumber = async () => {
  const { cartServiceReducer, msisdnConfirmationReducer } = getState();
  const line = cartServiceReducer.cartResponse?.items?.find(({ productType }) => productType === 'MSISDN');
  const inCart = msisdnConfirmationReducer.msisdnConfirmationData ? undefined : line?.productDetail;
  return (inCart as NumberRecord | undefined) ?? readStoredNumber(await AppStorage.getSessionMsidnData());
};

const savePlan = async ({ plan, isSuggested, msisdnPrice }: Choice) => {
  dispatchAction(clearSavedAddon());
  const { journeyType } = getState().journeyReducer;
  const cart = cartWith({
    plan,
    number: await readNumber(),
    portedNumber: isPortIn(journeyType) ? readStoredNumber(await AppStorage.getMSISDNData()) : undefined,
    journeyType,
    userId: (await AppStorage.getUserId()) ?? ' ',
    msisdnPrice,
    heldCart: getState().cartServiceReducer.cartResponse,
  });
  return savePlanCart(cart, plan, isSuggested);
};

/** Puts plan and number into the cart, and goes on once the cart is saved. */
export const usePlanSave = (onError: () => void) => {
  const { navigate } = useAppNavigation();

  const goOn = async ({ data }: PlanCombination) => {
    const { journeyType } = getState().journeyReducer;
    if (await AppStorage.getShowAddOnPageOnSignUp()) {
      return navigate(ADD_ON_SELECTION, { isDataUnlimited: data === UNLIMITED_DATA_VALUE });
    }
    if (!(await AppStorage.getAccountCreationFlag())) {
      return isNewNumber(journeyType) ? navigate(ACCOUNT_CREATION_MAIN) : navigate(ACCOUNT_CREATION);
    }
    if (needsSim(journeyType))
      return navigate(DELIVERY_DETAILS, { deliveryType: DELIVERY_TYPE.DELIVERY_ONBOARDING });
    dispatchAction(actionUpdatePromotionCartClear());
    navigate(CHECKOUT_SUMMARY, { sheetOpen: false });
  };

  return useRequest(savePlan, { onAnswer: (_cart, { plan }) => goOn(plan).catch(logError), onError });
};
