import type { ChunkedPrices, PurchaseInfo } from '@/features/addons/state/adviceOfCharge';
import type { ProductCatalogueItem } from '@/features/catalogue/state/catalogue';
import type { PlanInForce } from '@/features/line/state/planValidity';
import {
  BOOSTER_TYPES,
  DATA_BOOSTER,
  DATABOOSTER,
  SMS_BOOSTER,
  VOICE_BOOSTER,
} from '@/services/constants/products';
import { getDaysDiffFromCurrentDate, getDaysDiffFromTwoDates } from '@/services/format/dates';
import { getThresholdMetCatalogItems } from '@/services/format/records';
import type { BoosterType } from '../state/booster';

export type BoosterOption = {
  /** As the price answer gave it, and as the order must name it. */
  CatalogItemId: number | string;
  OfferType: string;
  /** MB, minutes or messages. */
  amount: number;
  /** The price in IQD. */
  impactAmount: number;
};

const DINARS = 368;

/** The balance class that each kind of booster fills, and the catalogue's names for the kind. */
const KINDS: Record<BoosterType, { balanceClass: number; offerTypes: string[] }> = {
  [DATA_BOOSTER]: { balanceClass: 20003, offerTypes: [DATA_BOOSTER, DATABOOSTER] },
  [SMS_BOOSTER]: { balanceClass: 20006, offerTypes: [SMS_BOOSTER] },
  [VOICE_BOOSTER]: { balanceClass: 20007, offerTypes: [VOICE_BOOSTER] },
};

/** The boosters of every kind that the subscriber may buy. */
export const getOfferedBoosters = (catalogue: readonly ProductCatalogueItem[] | undefined) =>
  (getThresholdMetCatalogItems(catalogue) ?? []).filter(
    ({ TemplateAttr, MetadataList }) =>
      BOOSTER_TYPES.includes(TemplateAttr?.OfferType ?? '') &&
      MetadataList?.some(({ Name, Value }) => Name === 'OfferDisplay' && Value !== 'No'),
  );

const impactsOf = (info: PurchaseInfo) =>
  (info?.BalanceImpactGroupList ?? []).flatMap(group => group?.BalanceImpactList ?? []).filter(Boolean);

/** The priced boosters of one kind, the smallest first. */
export const mergeCatalogItemAndPricesData = (
  offered: readonly ProductCatalogueItem[],
  { PurchaseInfoArray }: ChunkedPrices,
  boosterType: BoosterType,
): BoosterOption[] => {
  const { balanceClass, offerTypes } = KINDS[boosterType];
  const options = (PurchaseInfoArray ?? []).map(impactsOf).flatMap(impacts => {
    const CatalogItemId = impacts.at(-1)?.BalanceImpactOfferList?.[0]?.CatalogItemId ?? '';
    const item = offered.find(booster => String(booster.CatalogItemId) === String(CatalogItemId));
    const OfferType = item?.TemplateAttr.OfferType ?? '';
    if (!offerTypes.includes(OfferType)) return [];
    const sum = (wanted: number) =>
      impacts
        .filter(({ BalanceClassId }) => Number(BalanceClassId) === wanted)
        .reduce((total, { ImpactAmount }) => total + Number(ImpactAmount ?? 0), 0);
    return { CatalogItemId, OfferType, amount: Math.abs(sum(balanceClass)), impactAmount: sum(DINARS) };
  });
  // Data boosters go by two names, and only those of one are sold: the name that turns up later.
  const soldType = [...new Set(options.map(({ OfferType }) => OfferType))].at(-1);
  return options.filter(({ OfferType }) => OfferType === soldType).sort((a, b) => a.amount - b.amount);
};

type Ends = Pick<PlanInForce, 'boosterEnd' | 'expiryDate' | 'transformedExpiryDate'>;

/** How long a booster runs that is bought now. A week of trial is over before its month, and the booster with it. */
export const getBoosterDays = ({ boosterEnd, expiryDate, transformedExpiryDate }: Ends) =>
  boosterEnd === expiryDate
    ? Math.abs(getDaysDiffFromCurrentDate(transformedExpiryDate))
    : getDaysDiffFromTwoDates(Date.now(), boosterEnd);
