import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { isPlanUnlimitedBasedOnDataValue } from '@/features/catalogue/state/plans';
import type { PlanUsage } from '@/features/line/state/usage';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { inDinars } from '@/services/format/prices';

/** "2", "1.5": without a unit, unlike what the home screen has under this name. */
export const getGBMBText = (gigabytes: number) => {
  const amount = Math.abs(gigabytes);
  return Number.isInteger(amount) ? String(amount) : amount.toFixed(1);
};

export const toWhole = (amount: unknown) => parseInt(String(amount), 10) || 0;

/** What comes back, and what will be left of the smaller plan. `consumed` is what is left of the present one. */
export const getConfirmationText = ({ data, voice }: PlanUsage, plan: PlanCombination, credit: number) => {
  const usedData = Number(data?.total) - Number(data?.consumed);
  const usedMinutes = toWhole(voice?.total) - toWhole(voice?.consumed);
  const dataLeft = isPlanUnlimitedBasedOnDataValue(data?.total)
    ? `${strings('unlimited')} ${strings('Data')}`
    : `${getGBMBText(Number(plan.data) - usedData)}${strings('gb')}`;
  const minutesLeft = Math.abs(Number(plan.voice) - usedMinutes);
  return formate(
    strings('plan_downgrade_confirmation_screen_title'),
    inDinars(credit),
    dataLeft,
    minutesLeft,
  );
};
