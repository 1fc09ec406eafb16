import { isAppLangArabic, isAppLangKurdish } from '@/i18n/locale';
import { getLocaleNameTranslation } from '@/i18n/localizedNames';
import { getVoucherNotAllowedJourney, VOUCHER_BUNDLE_OFFER_CATALOG_ID } from '@/services/constants/products';
import type { BundleOffer, BundleOfferCatalogue, BundleOfferGroup, PlanCombination } from './catalogue';

/** Which offers of a group a plan includes, and how many of them the subscriber may choose. */
export type PlanOfferAllowance = {
  groupId: number | string;
  catalogItemIds: string[];
  maxOfferAllowed: number;
};

/** A group from which the subscriber may still choose so many. */
export type BundleOfferSection = Partial<PlanOfferAllowance> & BundleOfferGroup;

/** What was chosen, by group. */
export type OfferPicks = Record<string, BundleOffer[]>;

type Journey = string | null | undefined;

const isAllowedIn = (journeyType: Journey, offerId: string) =>
  offerId !== VOUCHER_BUNDLE_OFFER_CATALOG_ID || !getVoucherNotAllowedJourney().includes(journeyType ?? '');

/** The offers of the named groups, or of all groups when none is named. */
export const getAllOffer = (
  catalogue: BundleOfferCatalogue | null | undefined,
  journeyType: Journey,
  groupIds: readonly string[] = [],
) => {
  if (!catalogue || !Object.keys(catalogue).length) return undefined;
  return Object.entries(catalogue.bundleOffers ?? {})
    .filter(([id]) => !groupIds.length || groupIds.includes(id))
    .flatMap(([, group]) => group?.offers ?? [])
    .filter(({ catalogItemId }) => isAllowedIn(journeyType, catalogItemId));
};

export const grantsOffers = ({ catalogItemIds, maxOfferAllowed }: PlanOfferAllowance) =>
  Boolean(catalogItemIds?.length) && maxOfferAllowed > 0;

/** The ids of the offers that a plan includes, and of all its groups. */
export const createOfferSetFromOffer = (
  allowances: readonly PlanOfferAllowance[] | null | undefined,
  journeyType: Journey,
) => {
  const entries = (allowances ?? []).filter(Boolean);
  const ids = entries.filter(grantsOffers).flatMap(({ catalogItemIds }) => catalogItemIds);
  return {
    offerSet: new Set(ids.filter(id => isAllowedIn(journeyType, id))),
    groupIdArray: entries.map(({ groupId }) => String(groupId)),
  };
};

export const createOfferSetFromPlan = (
  plan: Pick<PlanCombination, 'offers'> | null | undefined,
  journeyType: Journey,
) => createOfferSetFromOffer(plan?.offers, journeyType);

export const getOfferPerPlan = (offerSet?: ReadonlySet<string>, offers?: readonly BundleOffer[]) =>
  offerSet?.size && offers?.length
    ? offers.filter(({ catalogItemId }) => offerSet.has(catalogItemId))
    : undefined;

/** The catalogue's offers that a plan includes. */
export const getIncludedOffers = (
  catalogue: BundleOfferCatalogue | null | undefined,
  allowances: readonly PlanOfferAllowance[] | null | undefined,
  journeyType: Journey,
) => {
  const { offerSet, groupIdArray } = createOfferSetFromOffer(allowances, journeyType);
  return getOfferPerPlan(offerSet, getAllOffer(catalogue, journeyType, groupIdArray)) ?? [];
};

export const getBundleOfferNameByLang = getLocaleNameTranslation;

const inAppLanguage = (metaData: BundleOffer['metaData'], field: 'name' | 'heading' | 'desc') =>
  metaData?.[field + (isAppLangArabic() ? 'Ar' : isAppLangKurdish() ? 'Ku' : 'En')] ?? '';

export const getBundleOfferCountAndInformation = (metaData: BundleOfferGroup['metaData']) => ({
  offerName: inAppLanguage(metaData, 'name'),
  offerCountLabel: inAppLanguage(metaData, 'desc'),
});

export const getPlanOfferDetailByLang = ({ metaData, imagePath }: BundleOffer) => ({
  name: inAppLanguage(metaData, 'name'),
  heading: inAppLanguage(metaData, 'heading'),
  description: inAppLanguage(metaData, 'desc'),
  image: imagePath?.descImg,
});
