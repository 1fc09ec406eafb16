import { useRef, useState } from 'react';
import { strings } from '@/i18n/locale';
import { alertUnconfirmed } from '@/ui/alertUnconfirmed';
import { FailureBottomSheet } from '@/ui/sheets/FailureBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { type RefusedCode, refusedCodeOf } from '../state/refusedCode';
import type { PaymentFailure } from './methodStarts';

/** Tells why a payment failed. */
export function useFailureSheet(offerRemoval: (code: RefusedCode) => void) {
  const sheetRef = useRef<SheetHandle>(null);
  const [told, setTold] = useState('');
  const lastFailure = useRef<PaymentFailure>(undefined);

  const tell = (message: string) => {
    setTold(message);
    sheetRef.current?.open();
  };

  const show = async (failure: PaymentFailure) => {
    lastFailure.current = failure;
    if (failure.refusedCode) return offerRemoval(failure.refusedCode);
    if (failure.isInDoubt) return alertUnconfirmed('payment');
    const text = failure.message ?? strings('error_generic_message');
    if (!failure.isSilent) tell(text);

    // A report that fails late says nothing about the attempt that has followed.
    const reported = await failure.report;
    if (reported?.is !== 'error' || lastFailure.current !== failure) return;
    const code = refusedCodeOf(reported.error);
    if (code) offerRemoval(code);
    else if (failure.isSilent) tell(text);
  };

  return {
    show,
    forget: () => void (lastFailure.current = undefined),
    sheet: (
      <FailureBottomSheet
        ref={sheetRef}
        title={strings('payment_failed_title_text')}
        message={told}
        height={400}
        isBackButton
        onClose={() => sheetRef.current?.close()}
      />
    ),
  };
}
