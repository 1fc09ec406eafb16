import type { BundleOffer, BundleOfferGroup } from '@/features/plans/catalogue';
import { getLocaleNameTranslation } from '@/i18n/localizedNames';
import { images, type Bitmap, type Drawing } from '@/theme/images';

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

export const getBundleOfferNameByLang = getLocaleNameTranslation;

const { svgImages, offerImages } = images;

type Pictures = { active: Bitmap | Drawing; inactive: Bitmap | Drawing };
const pictures: Record<string, Pictures> = {
  social: { active: svgImages.SocialActive, inactive: svgImages.SocialInactive },
  facebook: { active: svgImages.FacebookActive, inactive: svgImages.FacebookInactive },
  instagram: { active: svgImages.InstagramActive, inactive: svgImages.InstagramInactive },
  tiktok: { active: svgImages.TiktokActive, inactive: svgImages.TiktokInactive },
  voucher: { active: svgImages.VoucherActive, inactive: svgImages.VoucherInactive },
  snapchat: { active: svgImages.SnapChatActive, inactive: svgImages.SnapChatInactive },
  pubg: { active: svgImages.PubgActive, inactive: svgImages.PubgInactive },
  yalla: { active: offerImages.YallaActive, inactive: offerImages.YallaInactive },
  youtube: { active: svgImages.YoutubeActive, inactive: svgImages.YoutubeInactive },
  spotify: { active: svgImages.SpotifyActive, inactive: svgImages.SpotifyInactive },
  taleem: { active: svgImages.TaleemActive, inactive: svgImages.TaleemInactive },
  anghami: { active: svgImages.AnghamiActive, inactive: svgImages.AnghamiInactive },
  busuu: { active: svgImages.BusuuActive, inactive: svgImages.BusuuInactive },
  shahid: { active: svgImages.ShahidActive, inactive: svgImages.ShahidInactive },
  osn: { active: svgImages.OsnActive, inactive: svgImages.OsnInactive },
  whatsapp: { active: svgImages.WhatsAppActive, inactive: svgImages.WhatsAppInactive },
  telegram: { active: svgImages.TelegramActive, inactive: svgImages.TelegramInactive },
  viber: { active: svgImages.ViberActive, inactive: svgImages.ViberInactive },
};

/** The picture of a code like "osn-inactive". */
export const getBundleOfferImage = (code?: string) => {
  const [app, state] = (code ?? '').split('-');
  const known = Object.hasOwn(pictures, app) ? pictures[app] : undefined;
  return (state === 'active' || state === 'inactive' ? known?.[state] : undefined) ?? svgImages.VoucherActive;
};
