import { useRef, useState } from 'react';
import { reloadAfterTopUp } from '@/features/line/state/reloadLine';
import { closeEarlierPayments } from '@/features/payments/state/unconfirmed';
import { strings } from '@/i18n/locale';
import { logError } from '@/services/logger';
import { useAppNavigation } from '@/services/navigation';
import { HOME_TAB_ROUTE } from '@/services/routes';
import { dispatchAction } from '@/services/state/handle';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { actionResetTopupAmount, actionTopAndPayClearReducer } from '../state/topUpAndPay';
import { usePurchaseAfterTopUp } from '../usePurchaseAfterTopUp';
import { TopUpFailedBottomSheet, TopUpSuccessBottomSheet } from './resultSheets';

type Paid = { amount: number; bonus: number };
type Failure = { title?: string; message?: string };

/** How a top-up by card or wallet ends. The screen places `sheets`, and takes no payment once there is `paid`. */
export function useTopUpResult(usualFailure: string, onFailureClosed?: () => void) {
  const navigation = useAppNavigation();
  const purchase = usePurchaseAfterTopUp();
  const [paid, setPaid] = useState<Paid>();
  const [failure, setFailure] = useState<Failure>({});
  const successSheet = useRef<SheetHandle>(null);
  const failureSheet = useRef<SheetHandle>(null);

  /** Tells whether it was a plain top-up. Otherwise the purchase that asked for it goes on. */
  const succeed = (topUp: Paid) => {
    setPaid(topUp);
    closeEarlierPayments().catch(logError);
    if (purchase.handBack()) return false;
    reloadAfterTopUp();
    dispatchAction(actionResetTopupAmount());
    dispatchAction(actionTopAndPayClearReducer());
    successSheet.current?.open();
    return true;
  };

  const fail = ({ title, message }: Failure) => {
    setFailure({ title, message });
    failureSheet.current?.open();
  };

  const sheets = (
    <>
      <TopUpSuccessBottomSheet
        ref={successSheet}
        title={strings('checkout_payment_options_payment_success_title')}
        bonusAmount={paid?.bonus}
        onClose={() => navigation.navigate(HOME_TAB_ROUTE)}
      />
      <TopUpFailedBottomSheet
        ref={failureSheet}
        title={failure.title ?? strings('top_up_credit_payment_fail_title')}
        message={failure.message ?? usualFailure}
        onClose={onFailureClosed}
      />
      {purchase.sheets}
    </>
  );

  return { paid, succeed, fail, sheets };
}
