import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { formate } from '@/services/format/formate';
import { isResult, isUsedUp, type VoucherQueryAnswer } from '../vouchers';

const FOUND = 0;
const BLOCKED = -1;

/** Why a voucher cannot be used; nothing when it can. */
export function refusalOf(answer: VoucherQueryAnswer, usedText: TextKey) {
  if (isResult(answer.result, FOUND) && answer.CardStatus === 'Activated') return undefined;
  if (isResult(answer._resultCode, BLOCKED)) {
    return formate(strings('voucher_blocked_text'), Number((Number(answer._resultText) / 60).toFixed(2)));
  }
  return strings(isUsedUp(answer) ? usedText : 'voucher_error_code_4');
}
