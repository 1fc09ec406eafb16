import { isRTL, strings } from '@/i18n/locale';
import {
  DAYS_PER_MONTH,
  DISCOUNT_PLAN_100,
  DISCOUNT_PLAN_20,
  DISCOUNT_PLAN_25,
  DISCOUNT_PLAN_35,
  DISCOUNT_PLAN_50,
  IN_DAYS,
  IN_MONTHS,
  LONG_TERM_DAYS,
  MULTIPLIER_FOR_DISCOUNT_PLAN_100,
  MULTIPLIER_FOR_DISCOUNT_PLAN_20,
  MULTIPLIER_FOR_DISCOUNT_PLAN_25,
  MULTIPLIER_FOR_DISCOUNT_PLAN_35,
  MULTIPLIER_FOR_DISCOUNT_PLAN_50,
  NO_DISCOUNT,
  STATUS_ACTIVE,
  UNLIMITED_DATA_VALUE,
  UNLIMITED_PLUS_DATA_VALUE,
  WEEKLY_TRIAL_PLAN_VALIDITY,
} from '../constants/products';
import { formate } from './formate';

/** Servers send amounts as numbers or as numeric texts. */
export type Amount = number | string;
type Absent = null | undefined;

const MB_PER_GB = 1024;

/** Puts "," between groups of three digits, in every run of digits. */
const group = (amount: Amount) => String(amount).replace(/\B(?=(\d{3})+(?!\d))/g, ',');

// Prices in IQD. A new screen takes `inExactDinars`: the amount that is charged, with the currency.
// The first two give back what is not above 0 as it is, with its type.

/** Raised to the next whole number: 1500.2 gives "1,501". */
export const getFormattedPrice = <Given extends Amount | Absent>(amount: Given) =>
  Number(amount) > 0 ? group(Math.ceil(Number(amount))) : amount;

/** With two decimals where there are any: 1234.5 gives "1,234.50". */
export const getFormattedPriceNew = <Given extends Amount | Absent>(amount: Given) => {
  if (!(Number(amount) > 0)) return amount;
  return group(String(amount).includes('.') ? Number(amount).toFixed(2) : String(amount));
};

/** Grouped and otherwise as it is. */
export function getPrice(amount: Amount): string;
export function getPrice(amount: Amount | Absent): string | Absent;
export function getPrice(amount: Amount | Absent) {
  return amount == null ? amount : group(amount);
}

/** "-5000": where the line runs from the right, the sign still stands on the left of its number. */
export const belowZero = (size: Amount | Absent) => `${isRTL() ? '\u200f\u200e-' : '-'}${size}`;

/** A balance, for the texts that name the currency themselves: "5,000", but "-5000". */
export const formatBalance = (balance: number) =>
  balance < 0 ? belowZero(-balance) : getFormattedPrice(balance);

type Format = (amount: Amount | Absent) => Amount | Absent;
const withSign = (amount: Amount | Absent, format: Format) =>
  Number(amount) < 0 ? belowZero(format(-Number(amount))) : format(amount);

/** "1,501 IQD": raised like `getFormattedPrice`. */
export const inDinars = (amount: Amount | Absent) =>
  `${withSign(amount, getFormattedPrice)} ${strings('iqd')}`;

/** "1,500.2 IQD": the amount as it is, like `getPrice`. */
export const inExactDinars = (amount: Amount | Absent) =>
  `${withSign(amount ?? '', getPrice)} ${strings('iqd')}`;

export const getAmountWithPercentTax = (amount: number, percent: number) =>
  amount > 0 ? Number((amount + (amount * percent) / 100).toFixed(2)) : 0;

export const getLongTermPlanDiscountedPrice = (
  price: Amount | Absent,
  months = 1,
  discount: Amount | null = 0,
) => (Number(price) ? Number(price) * months - Number(discount) : 0);

// Discounts

const multipliers: Record<string, number> = {
  [DISCOUNT_PLAN_20]: MULTIPLIER_FOR_DISCOUNT_PLAN_20,
  [DISCOUNT_PLAN_25]: MULTIPLIER_FOR_DISCOUNT_PLAN_25,
  [DISCOUNT_PLAN_35]: MULTIPLIER_FOR_DISCOUNT_PLAN_35,
  [DISCOUNT_PLAN_50]: MULTIPLIER_FOR_DISCOUNT_PLAN_50,
  [DISCOUNT_PLAN_100]: MULTIPLIER_FOR_DISCOUNT_PLAN_100,
};

export type PurchasedOffer = { status?: string; catalogItemExternalId?: string | null };

/** The discount plan in force: the last active one among the subscriber's purchased offers. */
export const getUserDiscount = (offers: readonly PurchasedOffer[] | Absent) =>
  (offers ?? [])
    .filter(offer => offer.status === STATUS_ACTIVE)
    .map(offer => String(offer.catalogItemExternalId).toUpperCase())
    .findLast(code => code in multipliers) ?? NO_DISCOUNT;

export const getDiscountedProductAmount = (amount: number, discount: string) =>
  amount * (multipliers[discount] ?? 1);

// Data sizes. The home screen and the boosters change to GB at 100 MB, the add-ons for abroad at 1024 MB.

const inMbOrGb = (megabytes: Amount) => {
  const whole = Math.floor(Number(megabytes));
  return whole < MB_PER_GB
    ? { value: whole, unit: strings('mb') }
    : { value: (whole / MB_PER_GB).toFixed(1), unit: strings('plan_selection_gb') };
};

/** "500MB", "1.0GB" */
export const convertDataIntoMbGb = (megabytes: Amount) => {
  const { value, unit } = inMbOrGb(megabytes);
  return `${value}${unit}`;
};

/** The number of a data size alone, or its unit: 500 or "MB", "1.0" or "GB". */
export const convertDataIntoMbGb3 = (megabytes: Amount, isUnitOnly = false) =>
  inMbOrGb(megabytes)[isUnitOnly ? 'unit' : 'value'];

/** "50MB", "0.5GB", "2GB" */
export const getDataValueInMBorGBText = (megabytes: Amount) =>
  Number(megabytes) < 100
    ? formate(strings('home_screen_booster_data_in_mb'), Math.trunc(Number(megabytes)))
    : formate(strings('home_screen_booster_data_in_gb'), getRounded(Number(megabytes) / MB_PER_GB, 1));

export const getMBFromGBText = (gigabytes: Amount) => {
  const megabytes = Number(gigabytes) * MB_PER_GB;
  return megabytes < 100
    ? formate(strings('home_screen_booster_data_in_mb'), Math.round(Math.abs(megabytes)))
    : formate(strings('home_screen_booster_data_in_gb'), Number(gigabytes));
};

export const getGBfromMB = (megabytes: Amount | Absent) => getRounded(Number(megabytes ?? 0) / MB_PER_GB, 2);

const getRounded = (value: number, decimals: number) => Number(value.toFixed(decimals));

/** A plan's data: "Unlimited", "Unlimited+" or "20GB". */
export const getPlanDataDisplay = (data: Amount) => {
  if (String(data) === UNLIMITED_DATA_VALUE) return strings('unlimited');
  if (String(data) === UNLIMITED_PLUS_DATA_VALUE) return strings('plan_selection_unlimited_plus_text');
  return `${data}${strings('gb_c')}`;
};

// Add-on cycles and plan validity

/** How many of a cycle's units make a month. */
const unitsPerMonth: Record<string, number> = { 1: 720, 2: 30, 3: 4, 6: 43200 };

export const isMonthlyPackage = (cycleCode: string, count: Amount) =>
  cycleCode === IN_MONTHS || Number(count) >= unitsPerMonth[cycleCode];

/** The unit of a cycle code. */
export const getAddonTime = (cycleCode: string) => {
  switch (cycleCode) {
    case '1':
    case '5':
      return strings('addon_validity_hour');
    case '2':
      return strings('addon_validity_day');
    case '3':
      return strings('addon_validity_week');
    case '4':
      return strings('addon_validity_month');
    case '6':
      return strings('addon_validity_minute');
    default:
      return '';
  }
};

export const getTimeOfAddon = (cycleCode: string, count: Amount) => {
  const unit = getAddonTime(cycleCode);
  if (cycleCode === IN_DAYS) return ` ${count}  ${count === '1' ? unit : strings('addon_validity_days')}`;
  return unit && `${count} ${unit}`;
};

export const getDisplayPlanValidity = (days: number) => {
  if (days === WEEKLY_TRIAL_PLAN_VALIDITY) return strings('per_week');
  if (days === DAYS_PER_MONTH) return strings('per_month');
  return undefined;
};

export const getDisplayPlanValidityWithSlash = (days: number) => {
  if (days === WEEKLY_TRIAL_PLAN_VALIDITY) return `/ ${strings('addon_validity_week')}`;
  if (days === DAYS_PER_MONTH) return `/ ${strings('plan_selection_month')}`;
  if (days === Number(LONG_TERM_DAYS)) return `/ 3 ${strings('only_months')}`;
  return undefined;
};

// Usage rings and bars, in per cent

const getShare = (part: Amount, total: Amount) => {
  const share = (parseFloat(String(part)) / parseFloat(String(total))) * 100;
  return Number.isFinite(share) ? share : 0;
};

/** Callers pass what is left, so the ring shows what is left. */
export const getProgressWithBadlyNamedConsumed = getShare;

export const getProgressWithGoodConsumed = (consumed: Amount, total: Amount) =>
  getShare(parseFloat(String(total)) - parseFloat(String(consumed)), total);
