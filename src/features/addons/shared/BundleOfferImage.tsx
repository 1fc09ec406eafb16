import { memo } from 'react';
import { Image } from 'react-native';
import type { BundleOffer } from '@/features/catalogue/state/catalogue';
import { type Bitmap, type Drawing, images } from '@/theme/images';
import * as bundleOfferImageCodes from './bundleOfferImageCodes';

export const IMAGE_SOURCE_TYPES = { SVG: 'svg', PNG: 'png' } as const;

const { svgImages, offerImages } = images;

const pictures = new Map<string | undefined, Bitmap | Drawing>([
  [bundleOfferImageCodes.SOCIAL_ACTIVE, svgImages.SocialActive],
  [bundleOfferImageCodes.SOCIAL_INACTIVE, svgImages.SocialInactive],
  [bundleOfferImageCodes.FACEBOOK_ACTIVE, svgImages.FacebookActive],
  [bundleOfferImageCodes.FACEBOOK_INACTIVE, svgImages.FacebookInactive],
  [bundleOfferImageCodes.INSTAGRAM_ACTIVE, svgImages.InstagramActive],
  [bundleOfferImageCodes.INSTAGRAM_INACTIVE, svgImages.InstagramInactive],
  [bundleOfferImageCodes.TIKTOK_ACTIVE, svgImages.TiktokActive],
  [bundleOfferImageCodes.TIKTOK_INACTIVE, svgImages.TiktokInactive],
  [bundleOfferImageCodes.VOUCHER_ACTIVE, svgImages.VoucherActive],
  [bundleOfferImageCodes.VOUCHER_INACTIVE, svgImages.VoucherInactive],
  [bundleOfferImageCodes.SNAPCHAT_ACTIVE, svgImages.SnapChatActive],
  [bundleOfferImageCodes.SNAPCHAT_INACTIVE, svgImages.SnapChatInactive],
  [bundleOfferImageCodes.PUBG_ACTIVE, svgImages.PubgActive],
  [bundleOfferImageCodes.PUBG_INACTIVE, svgImages.PubgInactive],
  [bundleOfferImageCodes.YALLA_ACTIVE, offerImages.YallaActive],
  [bundleOfferImageCodes.YALLA_INACTIVE, offerImages.YallaInactive],
  [bundleOfferImageCodes.YOUTUBE_ACTIVE, svgImages.YoutubeActive],
  [bundleOfferImageCodes.YOUTUBE_INACTIVE, svgImages.YoutubeInactive],
  [bundleOfferImageCodes.SPOTIFY_ACTIVE, svgImages.SpotifyActive],
  [bundleOfferImageCodes.SPOTIFY_INACTIVE, svgImages.SpotifyInactive],
  [bundleOfferImageCodes.TALEEM_ACTIVE, svgImages.TaleemActive],
  [bundleOfferImageCodes.TALEEM_INACTIVE, svgImages.TaleemInactive],
  [bundleOfferImageCodes.ANGHAMI_ACTIVE, svgImages.AnghamiActive],
  [bundleOfferImageCodes.ANGHAMI_INACTIVE, svgImages.AnghamiInactive],
  [bundleOfferImageCodes.BUSUU_ACTIVE, svgImages.BusuuActive],
  [bundleOfferImageCodes.BUSUU_INACTIVE, svgImages.BusuuInactive],
  [bundleOfferImageCodes.SHAHID_ACTIVE, svgImages.ShahidActive],
  [bundleOfferImageCodes.SHAHID_INACTIVE, svgImages.ShahidInactive],
  [bundleOfferImageCodes.OSN_ACTIVE, svgImages.OsnActive],
  [bundleOfferImageCodes.OSN_INACTIVE, svgImages.OsnInactive],
  [bundleOfferImageCodes.WHATSAPP_ACTIVE, svgImages.WhatsAppActive],
  [bundleOfferImageCodes.WHATSAPP_INACTIVE, svgImages.WhatsAppInactive],
  [bundleOfferImageCodes.TELEGRAM_ACTIVE, svgImages.TelegramActive],
  [bundleOfferImageCodes.TELEGRAM_INACTIVE, svgImages.TelegramInactive],
  [bundleOfferImageCodes.VIBER_ACTIVE, svgImages.ViberActive],
  [bundleOfferImageCodes.VIBER_INACTIVE, svgImages.ViberInactive],
]);

/** The picture of a code, and its kind. A code that the app does not know yet gets the voucher. */
export const getBundleOfferImage = (code?: string) => {
  const source = pictures.get(code) ?? svgImages.VoucherActive;
  return typeof source === 'function'
    ? { source, type: IMAGE_SOURCE_TYPES.SVG }
    : { source, type: IMAGE_SOURCE_TYPES.PNG };
};

type Props = {
  bundleOfferItem?: BundleOffer;
  active: boolean;
  /** The height, and the width unless that is given. */
  size: number;
  width?: number;
  opacity?: number;
  /** The code of a picture that is drawn in place of the offer's own. */
  customImagePath?: string;
};

/** The icon of a partner app. */
export const BundleOfferImage = memo(function BundleOfferImage({
  bundleOfferItem,
  active,
  size: height,
  width = height,
  opacity,
  customImagePath,
}: Props) {
  const { activeImg, inactiveImg } = bundleOfferItem?.imagePath ?? {};
  const { source, type } = getBundleOfferImage(customImagePath || (active ? activeImg : inactiveImg));
  if (type === IMAGE_SOURCE_TYPES.PNG) {
    return (
      <Image source={source} resizeMode="contain" style={{ width, height, opacity }} accessible={false} />
    );
  }
  const Picture = source;
  return <Picture width={width} height={height} opacity={opacity} />;
});
