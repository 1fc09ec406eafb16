import type { RefObject } from 'react';
import { holdsStoreSim } from '@/features/newLine/state/journey';
import { CheckoutPaymentSuccessSheet } from '@/features/payments/shared/CheckoutPaymentSuccessSheet';
import { strings } from '@/i18n/locale';
import { useAppNavigation } from '@/services/navigation';
import { POLLING_SCREEN, REGISTRATION_COMPLETED_ACKNOWLEDGEMENT } from '@/services/routes';
import { getState } from '@/services/state/handle';
import type { SheetHandle } from '@/ui/sheets/Sheet';

type Props = { ref: RefObject<SheetHandle | null>; deliveryType?: string | null };

/** Nothing is left to order or to pay, so closing it leads to where a restart would: to the paid order. */
export function PaidAlreadySheet({ ref, deliveryType }: Props) {
  const navigation = useAppNavigation();
  const goOn = () => {
    if (holdsStoreSim(getState().journeyReducer.journeyType)) navigation.navigate(POLLING_SCREEN);
    else navigation.navigate(REGISTRATION_COMPLETED_ACKNOWLEDGEMENT, { deliveryType });
  };

  return (
    <CheckoutPaymentSuccessSheet
      ref={ref}
      message={strings('payment_already_done_for_order')}
      height={330}
      isInApp={false}
      onPress={() => ref.current?.close()}
      onClose={goOn}
    />
  );
}
