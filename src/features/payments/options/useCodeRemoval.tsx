import { useRef, useState } from 'react';
import { codeKinds } from '@/features/checkout/shared/codeKinds';
import { actionReleasePromotionCodeClear, type CodeKind } from '@/features/checkout/state/promotionCart';
import { strings } from '@/i18n/locale';
import { REFERRAL_CODE_NOT_VALID } from '@/services/constants/resultCodes';
import { useAppNavigation } from '@/services/navigation';
import { CHECKOUT_SUMMARY } from '@/services/routes';
import { dispatchAction } from '@/services/state/handle';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import type { PaymentOptionsParams } from '../routeParams';
import { RemovePromoCodeSheet } from '../shared/RemovePromoCodeSheet';
import type { RefusedCode } from '../state/refusedCode';

/** A code has expired on the way to the payment. Without it the price changes, so the checkout shows the order anew. */
export function useCodeRemoval(params: PaymentOptionsParams) {
  const navigation = useAppNavigation();
  const removeCodeSheetRef = useRef<SheetHandle>(null);
  const [kind, setKind] = useState<CodeKind>('promo');
  const { removeTitle, expired } = codeKinds[kind];

  const onClose = (isConfirmed?: boolean) => {
    dispatchAction(actionReleasePromotionCodeClear());
    if (isConfirmed) navigation.navigate(CHECKOUT_SUMMARY, { refusedCode: kind });
  };

  return {
    offer: (code: RefusedCode) => {
      setKind(code === REFERRAL_CODE_NOT_VALID ? 'referral' : 'promo');
      removeCodeSheetRef.current?.open();
    },
    sheet: (
      <RemovePromoCodeSheet
        ref={removeCodeSheetRef}
        couponCode={kind === 'referral' ? params.voucherCode : params.couponCode}
        titleText={strings(removeTitle)}
        message={strings(expired)}
        onConfirmButtonPress={() => removeCodeSheetRef.current?.close(true)}
        onCancelButtonPress={() => removeCodeSheetRef.current?.close()}
        onClose={onClose}
      />
    ),
  };
}
