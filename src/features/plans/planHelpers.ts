import { UNLIMITED_DATA_VALUE, UNLIMITED_PLUS_DATA_VALUE } from '@/services/constants/products';
import { logError } from '@/services/logger';
import type { PlanCombination, ProductCatalogueItem } from './catalogue';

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

/** The plans that a catalogue item carries. Nothing when it has none of the kind, or they can't be read. */
export const readCombinations = (
  item: ProductCatalogueItem | undefined,
  name: 'ByobCombinations' | 'LongTermCombinations',
): PlanCombination[] | undefined => {
  const list = item?.MetadataList?.find(({ Name }) => Name === name)?.Value;
  if (!list) return undefined;
  try {
    return JSON.parse(list);
  } catch (failure) {
    logError(name, failure);
    return undefined;
  }
};

export const findBaseItem = (catalogue: readonly ProductCatalogueItem[] | null | undefined) =>
  catalogue?.find(item => item.TemplateAttr?.OfferType === 'Base');
