import type { BundleOfferSection, PlanOfferAllowance } from '@/features/catalogue/state/bundleOffers';
import type {
  BundleOffer,
  BundleOfferCatalogue,
  PlanCombination,
} from '@/features/catalogue/state/catalogue';
import {
  findBaseItem,
  isPlanUnlimitedBasedOnDataValue,
  readCombinations,
} from '@/features/catalogue/state/plans';
import { getCurrentCombinationId } from '@/features/line/state/allowances';
import { isUserPlanValidBasedOnUsageData, type PlanUsage } from '@/features/line/state/usage';
import type { AssetExchangeParameters } from '@/features/lineServices/state/assetExchange';
import { DIGITAL_IRAQCINEMA, VOUCHER_BUNDLE_OFFER_CATALOG_ID } from '@/services/constants/products';
import { withoutNulls } from '@/services/gateway/withoutNulls';
import type { HomeContent } from '../state/content';

type Offers = {
  /** What the subscriber may still choose. */
  offersSectionList: BundleOfferSection[];
  totalOffersAllowed: number;
  /** Where the active offers are looked up. */
  allAvailableOffers: BundleOfferSection[];
};

const noOffers: Offers = { offersSectionList: [], totalOffersAllowed: 0, allAvailableOffers: [] };

const readLongTermPlans = (catalogue: HomeContent['productCatalogList']) =>
  readCombinations(findBaseItem(catalogue), 'LongTermCombinations') ?? [];

/** The partner apps that come with the current plan. */
export const getOffers = (
  { usageData, planCombinations, productCatalogList, activeOfferList }: HomeContent,
  catalogue: BundleOfferCatalogue | undefined,
  isRewardEligible: boolean,
): Offers => {
  const currentId = getCurrentCombinationId(usageData);
  const isCurrent = ({ combinationId }: PlanCombination) => combinationId === currentId;
  const plan = planCombinations?.find(isCurrent) ?? readLongTermPlans(productCatalogList).find(isCurrent);
  if (!catalogue || !usageData || !plan) return noOffers;

  const groups = withoutNulls(catalogue.bundleOffers ?? {});
  const allowances = withoutNulls(plan.offers ?? []) as PlanOfferAllowance[];
  const activeIds = activeOfferList.map(({ parentCatalogItemId }) => parentCatalogItemId);
  const isActive = ({ catalogItemId }: BundleOffer) => activeIds.includes(catalogItemId);

  const sections = allowances.map(allowance => {
    const { offers = [], metaData } = groups[allowance.groupId] ?? {};
    const isIncluded = ({ catalogItemId }: BundleOffer) =>
      allowance.catalogItemIds?.includes(catalogItemId) &&
      (catalogItemId !== VOUCHER_BUNDLE_OFFER_CATALOG_ID || isRewardEligible);
    const maxOfferAllowed = allowance.maxOfferAllowed - offers.filter(isActive).length;
    const available = offers.filter(offer => offer.active && isIncluded(offer));
    const choosable =
      maxOfferAllowed > 0 ? available.filter(offer => !isActive(offer) && !offer.preActivated) : [];
    return { section: { ...allowance, maxOfferAllowed, metaData }, available, choosable };
  });

  const offersSectionList = sections
    .filter(({ choosable }) => choosable.length)
    .map(({ section, choosable }) => ({ ...section, offers: choosable }));
  const availableSections = sections
    .filter(({ available }) => available.length)
    .map(({ section, available }) => ({ ...section, offers: available }));

  // Active offers that do not belong to the plan are found in the whole catalogue.
  const planIds = allowances.flatMap(({ catalogItemIds }) => catalogItemIds);
  const isFromOutside = (offer: BundleOffer) => isActive(offer) && !planIds.includes(offer.catalogItemId);
  const outsideGroups = Object.values(groups).filter(({ offers }) => offers?.some(isFromOutside));

  return {
    offersSectionList,
    totalOffersAllowed: offersSectionList.reduce((total, { maxOfferAllowed }) => total + maxOfferAllowed, 0),
    allAvailableOffers: [...availableSections, ...outsideGroups],
  };
};

/** Whether the plan's data or minutes run low. Those of an unlimited plan never do. */
export const getLowBalances = (
  { data, voice }: PlanUsage = {},
  parameters: AssetExchangeParameters | null,
) => {
  if (!parameters?.featureEnabled || isPlanUnlimitedBasedOnDataValue(data?.total)) {
    return { isDataLow: false, isVoiceLow: false };
  }
  return {
    isDataLow: Boolean(data && data.consumed <= parameters.lowDataThreshold),
    isVoiceLow: Boolean(voice && parseInt(String(voice.consumed), 10) <= parameters.lowVoiceThreshold),
  };
};

/** Cinema tickets are for those whose plan costs enough. */
export const isEligibleForCinema = (
  { usageData, productCatalogList }: HomeContent,
  thresholdAmount: number,
) => {
  if (!isUserPlanValidBasedOnUsageData(usageData)) return false;
  const isOnDisplay = productCatalogList.some(
    ({ TemplateAttr, MetadataList }) =>
      TemplateAttr?.OfferType === DIGITAL_IRAQCINEMA &&
      MetadataList?.some(({ Name, Value }) => Name === 'OfferDisplay' && Value === 'Yes'),
  );
  if (!isOnDisplay) return false;

  const allPlanCombinations = [
    ...readLongTermPlans(productCatalogList),
    ...(readCombinations(findBaseItem(productCatalogList), 'ByobCombinations') ?? []),
  ];
  const currentId = getCurrentCombinationId(usageData);
  const plan = allPlanCombinations.find(({ combinationId }) => combinationId === currentId);
  return Number(plan?.price) >= thresholdAmount;
};
