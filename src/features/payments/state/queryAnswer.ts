import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { formate } from '@/services/format/formate';
import { isGood, isResult, isUsedUp, type VoucherQueryAnswer } from './vouchers';

const BLOCKED = -1;

/** Why a voucher cannot be used; nothing when it can. */
export function voucherRefusalOf(answer: VoucherQueryAnswer, usedText: TextKey) {
  if (isGood(answer)) return undefined;
  if (isResult(answer._resultCode, BLOCKED)) {
    return formate(strings('voucher_blocked_text'), Number((Number(answer._resultText) / 60).toFixed(2)));
  }
  return strings(isUsedUp(answer) ? usedText : 'voucher_error_code_4');
}
