import { strings } from '@/i18n/locale';
import { MAXIMUM_TOPUP_AMOUNT } from '@/services/constants/products';
import { formate } from '@/services/format/formate';
import { getPrice } from '@/services/format/prices';

const MINIMUM = 1000;

/** What is wrong with a typed amount. `required` is what a pending purchase lacks. */
export const checkValidAmount = (digits: string, required: number) => {
  const least = Math.max(MINIMUM, required);
  if (Number(digits) > MAXIMUM_TOPUP_AMOUNT) {
    const text = formate(
      strings('top_up_credits_maximum_amount_error_message'),
      getPrice(MAXIMUM_TOPUP_AMOUNT),
    );
    return { text, testID: 'TopUpCreditsMaxAmountErrorID' };
  }
  if (Number(digits) >= least) return undefined;
  const key = required
    ? 'top_up_credits_required_amount_error_message'
    : 'top_up_credits_minimum_amount_error_message';
  return { text: formate(strings(key), getPrice(least)), testID: 'TopUpCreditsRequiredAmountErrorID' };
};
