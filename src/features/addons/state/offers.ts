import type { ProductCatalogueItem } from '@/features/catalogue/state/catalogue';
import { getLocaleInitials } from '@/i18n/locale';
import {
  CUG_ADDON,
  DAILY_ADDON,
  DIGITAL_IRAQCINEMA,
  INTL_ADDON,
  ROAM_ADDON,
} from '@/services/constants/products';
import { isMonthlyPackage } from '@/services/format/prices';
import type { CatalogueMap, PriceAnswer, PricedItem } from './addonPrices';
import type { ChunkedPrices } from './adviceOfCharge';

/** An add-on of the catalogue with what the charging system says of it. */
export type AddonOffer = {
  /** As the price answer had it: a number. The catalogue and the usage have texts. */
  CatalogItemId: number | string;
  OfferType: string;
  CyclePeriod: string;
  CyclePeriodInterval: string;
  ExternalId?: string;
  TemplateAttr: { IntlVoiceRegionList?: string[]; RoamingDataRegionList?: string[] };
  /** MB, minutes and messages. What is granted is negative. */
  addOnValue: { dataValue: number; voiceValue: number; textValue: number };
  qantityUnit?: string;
  /** The price. */
  impactAmount: number;
  currency: 'IQD';
  addonName: string;
  addonDescription: string;
  addonSecondDescription?: string;
  addonBottomText?: string;
  addonName_en?: string;
  addonDescription_en?: string;
  endTime: string;
};

export type Section = { category: string; data: AddonOffer[] };

/** Each of the two kinds for abroad is empty, or holds one list. */
export type PricedAddons = { addonsArray: Section[]; intlAddon: AddonOffer[][]; roamAddon: AddonOffer[][] };

export const NO_ADDONS: PricedAddons = { addonsArray: [], intlAddon: [], roamAddon: [] };

export const isDailyAddOn = (offerType?: string) => offerType === DAILY_ADDON;
export const isAddonPurchasableOnlyOnce = (offerType?: string) =>
  isDailyAddOn(offerType) || offerType === CUG_ADDON;
export const isCinemaTicket = ({ OfferType }: AddonOffer) => OfferType === DIGITAL_IRAQCINEMA;
const isForAbroad = (offerType: string) => offerType === INTL_ADDON || offerType === ROAM_ADDON;

export const idOf = ({ CatalogItemId }: Pick<AddonOffer, 'CatalogItemId'>) => String(CatalogItemId);
export const totalPriceOf = (offers: readonly AddonOffer[]) =>
  offers.reduce((sum, offer) => sum + offer.impactAmount, 0);
export const cheapestFirst = <Offer extends AddonOffer>(offers: readonly Offer[]) =>
  [...offers].sort((one, other) => one.impactAmount - other.impactAmount);

/** The offers of the sections that have one of these ids, in the order of the list. */
export const offersWithIds = (sections: readonly Section[], ids: readonly string[]) =>
  sections.flatMap(({ data }) => data).filter(offer => ids.includes(idOf(offer)));

export const toggled = (list: readonly string[], entry: string) =>
  list.includes(entry) ? list.filter(other => other !== entry) : [...list, entry];

const BALANCE_CLASSES = { price: [368], data: [20015], text: [20006], voice: [20022, 20023] };
const DATA_UNIT = 'mbytes';

// Nothing here forgives a missing list: no prices are better than wrong ones.
const readImpacts = ({ balanceImpactGroupList: groups }: PricedItem) => {
  const lines = groups.flatMap(group => [...group.balanceImpactList]);
  const sum = (classes: number[]) =>
    lines
      .filter(line => classes.includes(Number(line.balanceClassId)))
      .reduce((total, line) => total + Number(line.impactAmount ?? 0), 0);
  return {
    id: lines.map(line => line.balanceImpactOfferList[0].catalogItemId).at(-1) ?? '',
    units: lines.map(line => line.quantityUnit ?? ''),
    endTime: groups.findLast(group => group.cycleEndTime)?.cycleEndTime ?? '',
    impactAmount: sum(BALANCE_CLASSES.price),
    addOnValue: {
      dataValue: sum(BALANCE_CLASSES.data),
      voiceValue: sum(BALANCE_CLASSES.voice),
      textValue: sum(BALANCE_CLASSES.text),
    },
  };
};

const textOf = (
  { MetadataList }: ProductCatalogueItem,
  end: RegExp,
  language: string = getLocaleInitials(),
) => MetadataList?.findLast(({ Name }) => Name?.startsWith(language) && end.test(Name))?.Value ?? '';

type Found = { offer: AddonOffer; units: string[] };

/** Where the merges differ. */
type Rules = {
  details: (entry: ProductCatalogueItem, units: string[]) => Partial<AddonOffer> & { addonName: string };
  /** Which add-ons of one type for use at home are listed. */
  listed: (ofOneType: Found[]) => Found[];
};

const merge = (answer: PriceAnswer, catalogueMap: CatalogueMap, { details, listed }: Rules): PricedAddons => {
  const byType = new Map<string, Found[]>();
  for (const item of answer.purchaseInfoArray ?? []) {
    const { id, units, ...impacts } = readImpacts(item);
    const entry = catalogueMap.get(String(id));
    if (!entry) continue;
    const { OfferType = '', IntlVoiceRegionList, RoamingDataRegionList } = entry.TemplateAttr;
    const offer: AddonOffer = {
      CatalogItemId: id,
      OfferType,
      CyclePeriod: String(entry.CyclePeriod ?? ''),
      CyclePeriodInterval: String(entry.CyclePeriodInterval ?? ''),
      TemplateAttr: { IntlVoiceRegionList, RoamingDataRegionList },
      currency: 'IQD',
      addonDescription: textOf(entry, /Description$/) || (entry.Description ?? ''),
      ...impacts,
      ...details(entry, units),
    };
    byType.set(OfferType, [...(byType.get(OfferType) ?? []), { offer, units }]);
  }

  const offersOf = (found: Found[]) => found.map(({ offer }) => offer);
  const whole = (type: string) => (byType.has(type) ? [offersOf(byType.get(type)!)] : []);
  return {
    addonsArray: [...byType]
      .filter(([type]) => !isForAbroad(type))
      .map(([category, found]) => ({ category, data: offersOf(listed(found)) }))
      .filter(({ data }) => data.length),
    intlAddon: whole(INTL_ADDON),
    roamAddon: whole(ROAM_ADDON),
  };
};

const forSubscriber = (isDataUnlimited: boolean, hasTerms: boolean): Rules => ({
  details: (entry, units) => ({
    ExternalId: entry.ExternalId,
    qantityUnit: units.at(-1),
    addonName: textOf(entry, /[Nn]ame$/),
    ...(hasTerms && {
      addonSecondDescription: textOf(entry, /TandC$/),
      addonBottomText: textOf(entry, /bottomText$/),
    }),
  }),
  listed: found =>
    isDataUnlimited && found.every(({ offer }) => offer.qantityUnit === DATA_UNIT) ? [] : found,
});

/** The add-ons in the answer about a pseudo-subscriber. With unlimited data a type that is all data is left out. */
export const mergeCatalogItemAndPricesDataV2 = (
  answer: PriceAnswer,
  map: CatalogueMap,
  isDataUnlimited: boolean,
) => merge(answer, map, forSubscriber(isDataUnlimited, true));

const inCamelCase = (answer: ChunkedPrices): PriceAnswer =>
  JSON.parse(JSON.stringify(answer), (_, value) =>
    value?.constructor === Object
      ? Object.fromEntries(
          Object.entries(value).map(([name, field]) => [name.charAt(0).toLowerCase() + name.slice(1), field]),
        )
      : value,
  );

/** The add-ons in the chunked answer, whose names begin with capitals. */
export const mergeCatalogItemAndPricesData = (
  answer: ChunkedPrices,
  map: CatalogueMap,
  isDataUnlimited: boolean,
) => merge(inCamelCase(answer), map, forSubscriber(isDataUnlimited, false));

/** For a first order: monthly add-ons only, and with unlimited data none that brings any. */
export const mergeForSignUp = (answer: PriceAnswer, map: CatalogueMap, isDataUnlimited: boolean) =>
  merge(answer, map, {
    details: entry => ({
      addonName: textOf(entry, /Name$/),
      addonName_en: textOf(entry, /Name$/, 'en'),
      addonDescription_en: textOf(entry, /Description$/, 'en'),
    }),
    listed: found =>
      found.filter(
        ({ offer, units }) =>
          isMonthlyPackage(offer.CyclePeriod, offer.CyclePeriodInterval) &&
          !(isDataUnlimited && units.includes(DATA_UNIT)),
      ),
  });
