import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import type { Amount } from '@/services/format/prices';

/** Minutes: about a second. */
const LEAST_VOICE = 0.017;
/** MB: 512 KB. */
const LEAST_DATA = 0.512;

const round = (value: number, decimals: number) => Number(value.toFixed(decimals));

/** What a server sends as a number or a text, without its sign. */
export const toAmount = (amount?: Amount) => Math.abs(Number(amount ?? 0)) || 0;

/** What is left of the plan's minutes. */
export const getVoiceLeft = (consumed?: Amount) => {
  const left = toAmount(consumed);
  return left >= LEAST_VOICE ? left : 0;
};

/** "12m 30s", "45s" */
export const getMinsAndSeconds = (minutes: number) => {
  const whole = Math.trunc(minutes);
  // The remainder of a binary fraction may lie just below a full second.
  const seconds = Math.trunc(round((minutes - whole) * 60, 6));
  const secondsText = formate(strings('home_screen_booster_sec_balance'), seconds);
  return whole < 1 ? secondsText : `${getMinutes(whole)} ${secondsText}`;
};

export const getMinutes = (minutes: number) => formate(strings('home_screen_booster_mins_balance'), minutes);

/** What is left of a booster: data in MB, voice in minutes. */
export const getRemainingAmount = (remaining: number, isData: boolean) => {
  if (!isData) return remaining < LEAST_VOICE ? 0 : remaining;
  if (remaining < LEAST_DATA) return 0;
  return remaining > 1024 ? round(remaining, 1) : Math.ceil(remaining);
};

/** "51MB", "0.68GB" */
export const getGBMBText = (megabytes: number) =>
  megabytes < 100
    ? formate(strings('home_screen_booster_data_in_mb'), Math.abs(megabytes || 0))
    : formate(strings('home_screen_booster_data_in_gb'), round(megabytes / 1024, 2));

/** A share in per cent that a ring or bar can draw. */
export const getShare = (part: number, total: number) =>
  total > 0 ? Math.min(100, Math.max(0, (part * 100) / total)) : 0;
