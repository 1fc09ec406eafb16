import { strings } from '@/i18n/locale';
import { DATA_POWER_PASS_ID } from '@/services/constants/products';
import { dateLibrary } from '@/services/format/dates';
import { formate } from '@/services/format/formate';
import { type Amount, getDataValueInMBorGBText, getFormattedPrice, inDinars } from '@/services/format/prices';
import type { AddonInfo } from '../list/AddonInfoSheet';
import type { Eligibility } from '../state/cinema';
import {
  type AddonOffer,
  idOf,
  isCinemaTicket,
  isDailyAddOn,
  offersWithIds,
  type Section,
} from '../state/offers';

const untilPlanEnds = (planExpiryDate?: string) =>
  `${strings('until')} ${dateLibrary(planExpiryDate).format('DD MMM')}`;

const untilItEnds = (offer: AddonOffer, planExpiryDate?: string) =>
  idOf(offer) === String(DATA_POWER_PASS_ID)
    ? `${strings('until')} ${offer.CyclePeriodInterval} ${strings('addon_validity_hour')}`
    : untilPlanEnds(planExpiryDate);

/** For the strip of an offer's card. */
export const getPriceText = (offer: AddonOffer, planExpiryDate?: string) => {
  const { impactAmount, OfferType } = offer;
  if (isDailyAddOn(OfferType)) return `${inDinars(impactAmount)} / ${strings('addon_validity_day')}`;
  if (isCinemaTicket(offer))
    return formate(strings('vediz_aruvur_addon_price_text'), getFormattedPrice(impactAmount));
  return `${inDinars(impactAmount)} ${untilItEnds(offer, planExpiryDate)}`;
};

export const getAddonInfo = (offer: AddonOffer, planExpiryDate?: string): AddonInfo => {
  const price = inDinars(offer.impactAmount);
  const period = isDailyAddOn(offer.OfferType) ? strings('for24Hrs') : untilItEnds(offer, planExpiryDate);
  const pricing = {
    text: strings('add_ons_selection_pricing_label'),
    description: isCinemaTicket(offer) ? price : `${price} ${period}`,
    secondDescription: offer.addonSecondDescription,
    bottomText: offer.addonBottomText,
  };
  return { title: offer.addonName, message: offer.addonDescription, data: [pricing] };
};

type Id = string | number | undefined;

const heldPrice = (id: Id, sections: readonly Section[], period: string) => {
  const [offer] = offersWithIds(sections, [String(id)]);
  return offer ? `${offer.impactAmount} ${strings('addon_currency')} ${period}` : '';
};

export const mapPriceWithMainPlanExpiry = (id: Id, sections: readonly Section[], planExpiryDate?: string) =>
  heldPrice(id, sections, untilPlanEnds(planExpiryDate));

export const mapPriceWithMainPlanExpiryDailyAddOn = (id: Id, sections: readonly Section[]) =>
  heldPrice(id, sections, strings('for24Hrs'));

/** "1.5GB out of 2GB", "30 out of 60 mins". `consumed` is what has been used. */
export const getBalanceText = (className = '', consumed: Amount = 0, total: Amount = 0) => {
  const all = Number(total);
  const left = all - Number(consumed);
  const outOf = (...amounts: [string | number, string]) =>
    formate(strings('home_screen_addons_data_balance_text'), ...amounts);
  const counted = (unit: string) => outOf(Math.trunc(Math.abs(left)), formate(unit, Math.abs(all)));

  if (className.startsWith('Data'))
    return outOf(getDataValueInMBorGBText(left), getDataValueInMBorGBText(all));
  if (className.startsWith('Voice')) return counted(strings('mins_balance'));
  return className.startsWith('Text') ? counted(strings('sms_count_text')) : '';
};

/** Why no more tickets may be bought; nothing when the service gives no numbers. */
export const getLimitText = ({ promotionUsage }: Eligibility) => {
  const { currentUsageForPlanCycle: bought, maxUsagePerPlanCycle: limit } = promotionUsage ?? {};
  if (bought == null || limit == null) return undefined;
  return Number(bought) >= Number(limit)
    ? strings('vediz_aruvur_addons_max_limit_reached_msg')
    : formate(strings('vediz_aruvur_addons_limit_error_msg'), bought, limit);
};
