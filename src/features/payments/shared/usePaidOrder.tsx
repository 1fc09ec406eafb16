import { useRef, useState } from 'react';
import { holdsStoreSim } from '@/features/newLine/state/journey';
import { strings } from '@/i18n/locale';
import { useAppNavigation } from '@/services/navigation';
import { POLLING_SCREEN, REGISTRATION_COMPLETED_ACKNOWLEDGEMENT } from '@/services/routes';
import { logEventInUXCam } from '@/services/sessionRecording';
import { getState } from '@/services/state/handle';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { completePayment, type Paid } from '../options/completion';
import { METHODS } from '../options/methods';
import { readArrived } from '../state/unconfirmed';
import { CheckoutPaymentSuccessSheet } from './CheckoutPaymentSuccessSheet';

/** What follows once the order of a line is paid. Closing the sheet leads to where a restart would. */
export function usePaidOrder(deliveryType?: string | null) {
  const navigation = useAppNavigation();
  const sheetRef = useRef<SheetHandle>(null);
  const isTelling = useRef(false);
  const [paid, setPaid] = useState<Paid>();

  const succeed = (payment: Paid) => {
    isTelling.current = true;
    setPaid(payment);
    const method = METHODS[payment.method];
    if (method.isPaidOnDelivery) return completePayment(navigation, payment);
    logEventInUXCam(method.event);
    method.trackSuccess?.(payment.amountDue);
    sheetRef.current?.open();
  };

  /** For an order found paid already: by an earlier payment that was still open, or by one unknown to this phone. */
  const tellOfPaidOrder = async () => {
    // A look and a press may find it out at the same time.
    if (isTelling.current) return;
    isTelling.current = true;
    const own = await readArrived();
    if (!own) return sheetRef.current?.open();
    const { journeyType } = getState().journeyReducer;
    const method = own.proof ? 'wallet' : 'card';
    succeed({ method, amountDue: Number(own.amount), journeyType, params: { deliveryType } });
  };

  const goOn = () => {
    isTelling.current = false;
    if (paid) completePayment(navigation, paid);
    else if (holdsStoreSim(getState().journeyReducer.journeyType)) navigation.navigate(POLLING_SCREEN);
    else navigation.navigate(REGISTRATION_COMPLETED_ACKNOWLEDGEMENT, { deliveryType });
  };

  return {
    isPaid: Boolean(paid),
    succeed,
    tellOfPaidOrder,
    sheet: (
      <CheckoutPaymentSuccessSheet
        ref={sheetRef}
        title={paid && strings('checkout_payment_options_payment_success_title')}
        message={strings(
          paid ? 'checkout_payment_options_card_payment_success_messgae' : 'payment_already_done_for_order',
        )}
        height={paid ? undefined : 330}
        isInApp={false}
        onPress={() => sheetRef.current?.close()}
        onClose={goOn}
      />
    ),
  };
}
