import { useState } from 'react';
import type { ProductOrderResponse } from '@/features/checkout/state/orderRecords';
import { saveOrder } from '@/features/checkout/state/productOrder';
import { useAppSelector } from '@/services/state/appState';
import { useOnChange, useOnMount } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import { topUpOrder } from '../state/topUpOrder';
import { useRequiredAmount } from '../state/useTopUpFacts';

/** Saves an order for a top-up. */
export const onTopUpGenerateOrderId = (amount: number) =>
  saveOrder(topUpOrder(amount, { hasDutyFreeAmount: true }));

/** Orders what a pending purchase lacks, once: vouchers that pay a part of it lower the amount, not the order. */
export function useHandOffOrder(onError: () => void) {
  const required = useRequiredAmount();
  const origin = useAppSelector(state => state.topupAndPayActionReducer.topupAndPayActionFrom);
  // Origin and amount come in two actions: there is a purchase only with both.
  const asker = required > 0 ? origin : null;
  const [saved, setSaved] = useState<ProductOrderResponse>();
  const saving = useRequest(onTopUpGenerateOrderId, {
    onAnswer: setSaved,
    onError,
  });

  const order = () => {
    setSaved(undefined);
    if (asker) saving.send(required);
  };
  useOnMount(order);
  useOnChange(asker, order);

  return {
    /** 0 for a plain top-up. */
    lacking: asker ? required : 0,
    /** 0 without an order. */
    orderId: asker && saved ? saved.orderId : 0,
    orderNumber: saved?.orderNumber,
    isBusy: saving.isBusy,
  };
}
