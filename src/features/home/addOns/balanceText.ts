import type { UsageLine } from '@/features/line/state/usage';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { getDataValueInMBorGBText } from '@/services/format/prices';
import { toAmount } from '../plan/amounts';

/** "1.5GB out of 2GB", "30 out of 60m". Add-ons for abroad show whole minutes and messages. */
export const getLeftOfTotalText = (
  { className = '', consumed = 0, total = 0 }: UsageLine,
  isForAbroad = false,
) => {
  const fill = (left: string | number, all: string) =>
    formate(strings('home_screen_addons_data_balance_text'), left, all);
  const left = isForAbroad ? Math.trunc(toAmount(consumed)) : toAmount(consumed);

  if (className.startsWith('Data')) {
    const all = isForAbroad ? Number(total).toFixed(1) : total;
    return fill(getDataValueInMBorGBText(Math.trunc(Number(consumed))), getDataValueInMBorGBText(all));
  }
  if (className.startsWith('Voice')) {
    return fill(left, formate(strings('home_screen_booster_mins_balance'), toAmount(total)));
  }
  if (className.startsWith('Text')) {
    return fill(left, formate(strings('home_screen_booster_sms_count_text'), toAmount(total)));
  }
  return '';
};
