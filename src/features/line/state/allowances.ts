import type { ProductCatalogueItem } from '@/features/catalogue/state/catalogue';
import { getTotalDataUnlimitedWise, readCombinations } from '@/features/catalogue/state/plans';
import {
  BUNDLER_OFFER_TYPE,
  BYOP,
  BYOP_CONBINATIONS,
  DATA_GENERIC_CLASS_NAME,
  GIFT_DATA_AS_BOOSTER_TYPE,
  GIFT_SMS_PROMO_BOOSTER_TYPE,
  GIFT_VOICE__PROMO_BOOSTER_TYPE,
  INTL_ADDON,
  ROAM_ADDON,
  TEXT_CLASS_NAME,
  VOICE_CLASS_NAME,
} from '@/services/constants/products';
import type { Amount } from '@/services/format/prices';
import {
  getPlanNameAndDescription,
  isValidAddon,
  type ActiveAddon,
  type ActiveAddonGroup,
} from './activeAddons';
import type { PlanUsage, UsageData, UsageLine } from './usage';

/** The combination in force. While another one waits for the next month, that is the old one. */
export const getCurrentCombinationId = (usageData: UsageData | null) =>
  usageData?.isManageNextMonth ? usageData.combinationIdOld : usageData?.combinationId;

/** Data in MB. */
export const noBoosters = {
  totalDataBooster: 0,
  remaingDataBooster: 0,
  totalVoiceBooster: 0,
  remainingVoiceBooster: 0,
  totalSMSBooster: 0,
  remaingSMSBooster: 0,
};

const toDecimal = (amount?: Amount) => parseFloat(String(amount)) || 0;
const toWhole = (amount?: Amount) => parseInt(String(amount), 10) || 0;
const megabyteToGigabyte = (megabytes?: Amount) => toDecimal(megabytes) / 1024;

/** The usage lines by what they belong to. `consumed` stays what is left. */
export const readAllowances = (usageData: UsageData, catalogue: readonly ProductCatalogueItem[]) => {
  const items = new Map(catalogue.map(item => [String(item.CatalogItemId), item]));
  const boosters = { ...noBoosters };
  const byop: PlanUsage = {};
  const addonList: ActiveAddon[] = [];
  const groups: Record<string, ActiveAddonGroup> = {};
  const activeOfferList: UsageLine[] = [];

  const addAddon = (line: UsageLine, item: ProductCatalogueItem) => {
    const { OfferType } = item.TemplateAttr;
    const names = getPlanNameAndDescription(item.MetadataList);
    const addon = { ...line, ...names, OfferType };
    if (OfferType !== ROAM_ADDON && OfferType !== INTL_ADDON) return addonList.push(addon);
    const group = (groups[String(line.parentResourceId)] ??= { ...names, data: [] });
    return group.data.push(addon);
  };

  const setPlanLine = (line: UsageLine) => {
    const { className, total, consumed } = line;
    if (className === DATA_GENERIC_CLASS_NAME) {
      const left = Math.max(0, megabyteToGigabyte(consumed));
      byop.data = { ...line, total: getTotalDataUnlimitedWise(megabyteToGigabyte(total)), consumed: left };
    }
    if (className === VOICE_CLASS_NAME) byop.voice = { ...line, total: toWhole(total) };
    if (className === TEXT_CLASS_NAME) byop.sms = { ...line, total: toWhole(total) };
  };

  for (const line of usageData.plan?.planDetails ?? []) {
    const item = items.get(String(line.parentCatalogItemId));
    const { parentName, total, consumed } = line;
    if (item && isValidAddon(item.TemplateAttr?.OfferType)) addAddon(line, item);
    else if (parentName === GIFT_DATA_AS_BOOSTER_TYPE) {
      boosters.totalDataBooster += toDecimal(total);
      boosters.remaingDataBooster += toDecimal(consumed);
    } else if (item && parentName === BUNDLER_OFFER_TYPE && line.status === 'active') {
      activeOfferList.push(line);
    } else if (parentName === BYOP) setPlanLine(line);
    // Promo minutes and messages count only when the catalogue does not list them.
    else if (!item && parentName === GIFT_VOICE__PROMO_BOOSTER_TYPE) {
      boosters.totalVoiceBooster += toWhole(total);
      boosters.remainingVoiceBooster += toDecimal(consumed);
    } else if (!item && parentName === GIFT_SMS_PROMO_BOOSTER_TYPE) {
      boosters.totalSMSBooster += toWhole(total);
      boosters.remaingSMSBooster += toDecimal(consumed);
    }
  }
  return { boosters, byop, addonList, internationalAddonsList: Object.values(groups), activeOfferList };
};

/** The monthly plans that are sold under the item of the one in force. */
export const readSisterPlans = ({ data }: PlanUsage, catalogue: readonly ProductCatalogueItem[]) =>
  readCombinations(
    catalogue.find(({ CatalogItemId }) => String(CatalogItemId) === String(data?.parentCatalogItemId)),
    BYOP_CONBINATIONS,
  );
