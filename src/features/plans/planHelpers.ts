import { UNLIMITED_DATA_VALUE, UNLIMITED_PLUS_DATA_VALUE } from '@/services/constants/products';

export { UNLIMITED_DATA_VALUE, UNLIMITED_PLUS_DATA_VALUE };

export const isPlanUnlimitedBasedOnDataValue = (data: unknown) =>
  data === UNLIMITED_DATA_VALUE || data === UNLIMITED_PLUS_DATA_VALUE;

/** The charging system knows no "unlimited": such a plan has thousands of GB. */
export const getTotalDataUnlimitedWise = (gigabytes: number) => {
  const whole = Math.trunc(gigabytes);
  if (whole > 11_000) return UNLIMITED_PLUS_DATA_VALUE;
  if (whole > 9000) return UNLIMITED_DATA_VALUE;
  return String(gigabytes);
};

export const isUserPlanValidBasedOnUsageData = (usageData: { status?: string } | null | undefined) =>
  usageData?.status === 'active';
