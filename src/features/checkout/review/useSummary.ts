import { useIsFocused } from '@react-navigation/native';
import { type RefObject, useRef } from 'react';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { USER_NOT_FOUND } from '@/services/constants/resultCodes';
import { useReturnOfConnection } from '@/services/device/network';
import { useSlice } from '@/services/state/appState';
import { dispatchAction, getState } from '@/services/state/handle';
import { useLater, useOnChange, useOnFocus, useOnMount } from '@/ui/hooks/timing';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { linesOf } from '../order/cartLines';
import { checkoutSummaryClearRequest, type CheckoutSummaryResponse } from '../state/summary';
import { loadCheckoutDetails } from './loadSummary';

/** A network that comes back as the screen opens needs no second load. */
const FIRST_LOAD_MS = 2000;

const tellOfReview = ({ cartDTO }: CheckoutSummaryResponse) => {
  const { planItem, numberItem } = linesOf(cartDTO);
  trackEvent(strings('event_order_reviewd'), {
    planPrice: planItem?.priceMrp,
    planId: planItem?.productDetail?.combinationId,
    msisdnCategory: numberItem?.productDetail?.categoryName,
    journeyType: getState().journeyReducer.journeyType,
    selectedLongTermPlan: planItem?.productDetail?.isLongTermPlan ?? false,
  });
};

type Given = {
  errorSheet: RefObject<SheetHandle | null>;
  onUserGone: () => void;
};

/**
 * The summary to show. It is read each time the checkout comes to the front: the screens above it change the order,
 * also when they are told that they have not.
 */
export function useSummary({ errorSheet, onUserGone }: Given) {
  const { response, error, isFetching } = useSlice('checkoutSummaryReducer');
  const summary = error ? null : response;
  const isFocused = useIsFocused();
  const isSettled = useRef(false);
  const later = useLater();

  useOnFocus(loadCheckoutDetails);
  useOnMount(() => later(() => (isSettled.current = true), FIRST_LOAD_MS));
  useReturnOfConnection(() => isFocused && (isSettled.current || error) && loadCheckoutDetails());
  useOnChange(summary, shown => shown && tellOfReview(shown));

  useOnChange(error, failure => {
    if (!failure) return errorSheet.current?.close();
    if (typeof failure === 'string' || failure.data?.error !== USER_NOT_FOUND)
      return errorSheet.current?.open();
    dispatchAction(checkoutSummaryClearRequest());
    onUserGone();
  });

  // A summary without an amount can no more be ordered than a missing one.
  const hasFailed = error || (summary && summary.cartDTO?.finalPayable == null);
  return { summary, isFetching, loadIfFailed: () => void (hasFailed && loadCheckoutDetails()) };
}
