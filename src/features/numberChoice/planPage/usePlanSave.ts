import { type NavigationProp, type ParamListBase, useIsFocused } from '@react-navigation/native';
import { type RefObject, useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { clearSavedAddon } from '@/features/addons/savedAddons';
import { planSelectionSaveClear, useCart } from '@/features/checkout/cart';
import { actionUpdatePromotionCartClear } from '@/features/checkout/promotionCart';
import { JOURNEY_TYPE } from '@/features/newLine/journey';
import type { PlanCombination } from '@/features/plans/catalogue';
import { UNLIMITED_DATA_VALUE } from '@/features/plans/planHelpers';
import { strings } from '@/i18n/locale';
import { registerAttributes, trackEvent } from '@/services/analytics';
import { DELIVERY_TYPE } from '@/services/constants/products';
import { logError } from '@/services/logger';
import {
  ACCOUNT_CREATION,
  ACCOUNT_CREATION_MAIN,
  ADD_ON_SELECTION,
  CHECKOUT_SUMMARY,
  DELIVERY_DETAILS,
} from '@/services/routes';
import type { AppState } from '@/services/state/appState';
import { dispatchAction, getState } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { cartWith, isPortIn } from '../planCart';
import type { Held } from './usePlanOpening';

/** Milliseconds in which the loader goes before something else appears. */
const AFTER_LOADER = 300;

type Navigate = NavigationProp<ParamListBase>['navigate'];

const goOnWithoutAddons = async (navigate: Navigate) => {
  const { journeyType } = getState().journeyReducer;
  if (!(await AppStorage.getAccountCreationFlag())) {
    const isNewNumber = journeyType === JOURNEY_TYPE.JOIN_QELO || journeyType === JOURNEY_TYPE.QELO_SIM;
    return navigate(isNewNumber ? ACCOUNT_CREATION_MAIN : ACCOUNT_CREATION);
  }
  if (journeyType === JOURNEY_TYPE.JOIN_QELO || journeyType === JOURNEY_TYPE.KIVO_MNP) {
    return navigate(DELIVERY_DETAILS, { deliveryType: DELIVERY_TYPE.DELIVERY_ONBOARDING });
  }
  dispatchAction(actionUpdatePromotionCartClear());
  navigate(CHECKOUT_SUMMARY, { sheetOpen: false });
};

type Options = {
  navigate: Navigate;
  plan?: PlanCombination;
  isSuggested: boolean;
  held: RefObject<Held>;
  msisdnPrice?: string;
  errorSheet: RefObject<SheetHandle | null>;
};

/** Puts plan and number into the cart, and goes on once the cart is saved. */
export const usePlanSave = ({ navigate, plan, isSuggested, held, msisdnPrice, errorSheet }: Options) => {
  const { isFetching, response, error } = useSelector((state: AppState) => state.planSelectionSaveReducer);
  const { planSelectionSaveRequest } = useCart();
  const isFocused = useIsFocused();
  const [isNextPressed, setIsNextPressed] = useState(false);

  const onNextPressed = async () => {
    if (!plan) return;
    setIsNextPressed(true);
    dispatchAction(clearSavedAddon());
    const { journeyType } = getState().journeyReducer;
    const { userId, number } = held.current;
    const ported = isPortIn(journeyType) ? await AppStorage.getMSISDNData() : null;
    await planSelectionSaveRequest(
      cartWith({
        plan,
        number,
        portedNumber: JSON.parse(ported ?? 'null'),
        journeyType,
        userId,
        msisdnPrice,
        heldCart: getState().cartServiceReducer.cartResponse,
      }),
    );
    await trackEvent(strings(isSuggested ? 'event_suggested_plan_chosen' : 'event_byop_plan_chosen'));
    await trackEvent(strings('event_plan_selection_completed'));
  };

  const goOn = async () => {
    const traits = { signupPlanId: plan?.combinationId, mainPlanAutorenewalSetting: false };
    await registerAttributes(await AppStorage.getUserId(), traits);
    if (!held.current.hasAddOnPage) return goOnWithoutAddons(navigate);
    const isDataUnlimited = plan?.data === UNLIMITED_DATA_VALUE;
    setTimeout(() => navigate(ADD_ON_SELECTION, { isDataUnlimited }), AFTER_LOADER);
  };

  // Another page may save the cart too: only the one in front acts on the outcome.
  useEffect(() => {
    if (!isFocused || !response) return;
    dispatchAction(planSelectionSaveClear());
    if (!isNextPressed) return;
    setIsNextPressed(false);
    goOn().catch(logError);
  }, [response]);

  useEffect(() => {
    if (!isFocused || !error) return;
    dispatchAction(planSelectionSaveClear());
    setTimeout(() => errorSheet.current?.open(), AFTER_LOADER);
  }, [error]);

  return { onNextPressed, isSaving: isFetching && isNextPressed };
};
