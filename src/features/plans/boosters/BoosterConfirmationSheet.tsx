import type { Ref } from 'react';
import { lackingFor } from '@/features/line/state/usage';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { getFormattedPrice } from '@/services/format/prices';
import { SheetText } from '@/ui/sheets/parts';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { QuestionSheet } from '../choice/QuestionSheet';

type Props = { ref?: Ref<SheetHandle>; totalAmount?: number; balanceAmount?: number; onConfirm: () => void };

/** Tells what will be taken from the balance, or what that lacks. */
export function BoosterConfirmationSheet({ totalAmount = 0, balanceAmount = 0, ...sheet }: Props) {
  const lacking = lackingFor(totalAmount, balanceAmount);
  const message = lacking
    ? formate(strings('bottom_sheet_booster_display_message_top-up'), getFormattedPrice(lacking))
    : formate(
        strings('bottom_sheet_booster_display_message_wallet'),
        getFormattedPrice(Math.abs(totalAmount)),
      );
  return (
    <QuestionSheet
      // The sheet measures its content once.
      key={message}
      {...sheet}
      name={message}
      confirm={{ text: strings('plan_booster_confirm_text'), testID: 'PlanBoosterConfirmButton' }}
      cancel={{
        text: strings('plan_booster_cancel_text'),
        testID: 'PlanboosterCancelTouchID',
        textTestID: 'PlanBoosterCancelTextID',
      }}
    >
      <SheetText testID="PlanBoosterMsgTextID">{message}</SheetText>
    </QuestionSheet>
  );
}
