import { useRef, useState } from 'react';
import { actionReleasePromotionCodeClear } from '@/features/checkout/state/promotionCart';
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
  const [isReferral, setIsReferral] = useState(false);

  const onClose = (isConfirmed?: boolean) => {
    dispatchAction(actionReleasePromotionCodeClear());
    if (isConfirmed)
      navigation.navigate(CHECKOUT_SUMMARY, { refusedCode: isReferral ? 'referral' : 'promo' });
  };

  return {
    offer: (code: RefusedCode) => {
      setIsReferral(code === REFERRAL_CODE_NOT_VALID);
      removeCodeSheetRef.current?.open();
    },
    sheet: (
      <RemovePromoCodeSheet
        ref={removeCodeSheetRef}
        couponCode={isReferral ? params.voucherCode : params.couponCode}
        titleText={strings(`checkout_summary_${isReferral ? 'refferal' : 'promo'}_remove_title_heading`)}
        message={strings(`checkout_summary_${isReferral ? 'referral' : 'promo'}_code_expired_msg`)}
        onConfirmButtonPress={() => removeCodeSheetRef.current?.close(true)}
        onCancelButtonPress={() => removeCodeSheetRef.current?.close()}
        onClose={onClose}
      />
    ),
  };
}
