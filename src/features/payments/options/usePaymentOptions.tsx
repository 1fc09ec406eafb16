import { useEffect, useState } from 'react';
import { holdsStoreSim } from '@/features/newLine/state/journey';
import type { PaymentMethod } from '@/services/constants/products';
import { useAppNavigation } from '@/services/navigation';
import { useSlice } from '@/services/state/appState';
import { useOnMount } from '@/ui/hooks/timing';
import { useNoBackKey } from '@/ui/hooks/useBackKey';
import type { PaymentOptionsParams } from '../routeParams';
import { useCardForm } from '../shared/useCardForm';
import { completePayment } from './completion';
import { offeredMethods } from './methods';
import { trackPaymentScreen } from './methodStarts';
import { useCodeRemoval } from './useCodeRemoval';
import { useOrderPayment } from './useOrderPayment';
import { useVoucherPayment } from './useVoucherPayment';

export function usePaymentOptions(params: PaymentOptionsParams) {
  const navigation = useAppNavigation();
  const { journeyType } = useSlice('journeyReducer');
  const [method, setMethod] = useState<PaymentMethod>();
  const form = useCardForm();
  const removal = useCodeRemoval(params);
  const order = useOrderPayment(removal.offer, params.deliveryType);
  const vouchers = useVoucherPayment({
    params,
    offerRemoval: removal.offer,
    onSheetClose: () => setMethod(undefined),
    onObstacle: order.tellOf,
    onComplete: () => completePayment(navigation, { method: 'voucher', params, journeyType, amountDue: 0 }),
  });

  // Once money has been taken there is no way back to the cart.
  const isLocked = order.isPaid || vouchers.isVoucherUsed;
  useNoBackKey(isLocked);
  useEffect(() => navigation.setOptions({ gestureEnabled: !isLocked }), [navigation, isLocked]);

  useOnMount(() => void trackPaymentScreen(journeyType, 'payment_menu'));

  const { amountDue, isVoucherUsed } = vouchers;
  const isOrderMethod = method !== undefined && method !== 'voucher';
  return {
    form,
    method,
    amountDue,
    isLocked,
    methods: offeredMethods({ ...params, journeyType, isVoucherUsed }),
    showsTax: isOrderMethod || !holdsStoreSim(journeyType),
    isWaiting: order.isWaiting || vouchers.isBusy,
    isDisabled: (row: PaymentMethod) => (row === 'voucher' ? order.isPaid : isLocked),
    choose: (row: PaymentMethod) => {
      form.clear();
      order.forgetFailure();
      setMethod(row === method && row !== 'voucher' ? undefined : row);
      if (row === 'voucher') vouchers.open();
    },
    placeOrderEnabled: isOrderMethod && !isLocked && (method !== 'card' || form.isComplete),
    placeOrder: () =>
      isOrderMethod &&
      order.place({ method, params, journeyType, amountDue, card: form.card, saveCard: form.isSwitchOn }),
    sheets: (
      <>
        {order.sheets}
        {vouchers.sheets}
        {removal.sheet}
      </>
    ),
  };
}
