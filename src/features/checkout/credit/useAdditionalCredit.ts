import { useState } from 'react';
import { planSelectionRequest } from '@/features/catalogue/state/catalogue';
import { readBonusTable } from '@/features/topUp/state/rechargeBonus';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { MAXIMUM_TOPUP_AMOUNT } from '@/services/constants/products';
import { formate } from '@/services/format/formate';
import { getPrice } from '@/services/format/prices';
import type { ScreenProps } from '@/services/navigation';
import { CHECKOUT_SUMMARY } from '@/services/routes';
import { useSlice } from '@/services/state/appState';
import { dispatchAction, getState } from '@/services/state/handle';
import { failed } from '@/services/state/outcome';
import { AppStorage } from '@/services/storage/AppStorage';
import { useOnChange, useOnMount } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import { amountOf } from '@/ui/inputs/cleaning';
import { type AdditionalCreditChoice, additionalCreditRequest } from '../state/additionalCredit';
import { type Cart, planSelectionSaveClear, summarySaveRequest } from '../state/cart';
import { actionUpdatePromotionCartClear } from '../state/promotionCart';
import { checkoutSummaryClearRequest } from '../state/summary';
import { cartWithCredit, NO_CREDIT, typedCredit } from './creditChoice';

const MINIMUM_CREDIT_AMOUNT = 1000;

const rangeError = ({ isTextInput, price = 0 }: AdditionalCreditChoice) => {
  if (isTextInput && price < MINIMUM_CREDIT_AMOUNT) {
    return formate(
      strings('checkout_summary_add_additional_credit_minimum_amount_error_message'),
      getPrice(MINIMUM_CREDIT_AMOUNT),
    );
  }
  if (isTextInput && price > MAXIMUM_TOPUP_AMOUNT) {
    return formate(strings('top_up_credits_maximum_amount_error_message'), getPrice(MAXIMUM_TOPUP_AMOUNT));
  }
};

const saveCredit = async ({ cart, choice }: { cart: Cart; choice: AdditionalCreditChoice }) => {
  const saved = await summarySaveRequest(cart);
  if (saved.is !== 'answer') return saved;
  if (!saved.answer) return failed();
  dispatchAction(checkoutSummaryClearRequest());
  dispatchAction(additionalCreditRequest(choice));
  return saved;
};

export function useAdditionalCredit(
  { navigation, route }: ScreenProps<'ADDITIONAL_CREDIT'>,
  onError: () => void,
) {
  const { summary, amount, topup } = route.params;
  const catalogue = useSlice('planSelectionReducer');
  const promotion = useSlice('promotionCartReducer');
  const bands = readBonusTable(catalogue.response);
  const [first] = useState(
    () =>
      getState().additionalCreditReducer.additionalCreditResponse ??
      typedCredit(topup > 0 ? String(topup) : ''),
  );
  const [choice, setChoice] = useState(first);
  const orderAmountWithoutCredit = amount - (first.price ?? 0);

  useOnMount(() => {
    if (!catalogue.response) planSelectionRequest();
    return () => dispatchAction(planSelectionSaveClear());
  });

  const backToCheckout = () => {
    AppStorage.setAdditonalCredit();
    trackEvent(strings('event_additional_credit_added'), { amountAdded: orderAmountWithoutCredit });
    dispatchAction(actionUpdatePromotionCartClear());
    navigation.navigate(CHECKOUT_SUMMARY, { sheetOpen: false });
  };
  const save = useRequest(saveCredit, { onAnswer: backToCheckout, onError });
  useOnChange(promotion.promotionCartUpdateResponse, updated => updated && backToCheckout());
  useOnChange(
    promotion.promotionCartUpdateError,
    error => error && dispatchAction(actionUpdatePromotionCartClear()),
  );

  return {
    bands,
    choice,
    error: rangeError(choice),
    total: orderAmountWithoutCredit + (choice.price ?? 0),
    isBusy: save.isBusy || catalogue.isFetching || promotion.isPromotionCartUpdating,
    onChangeCreditAmt: (text: string) => {
      const digits = amountOf(text);
      if (digits !== undefined) setChoice(typedCredit(digits));
    },
    toggleTile: (index: number) =>
      setChoice(
        index === choice.suggestedPlanIndex
          ? NO_CREDIT
          : { ...NO_CREDIT, suggestedPlanIndex: index, price: bands[index].bound },
      ),
    onTopUpCheckout: () => save.send({ cart: cartWithCredit(summary.cartDTO ?? {}, choice, bands), choice }),
  };
}
