import { memo } from 'react';
import { Image } from 'react-native';
import type { BundleOffer } from '@/features/plans/catalogue';
import type { Drawing } from '@/theme/images';
import { getBundleOfferImage } from '../bundleOffers';

type Props = { bundleOfferItem: BundleOffer; active: boolean; size: number; opacity?: number };

/** The icon of a partner app. */
export const BundleOfferImage = memo(function BundleOfferImage({
  bundleOfferItem,
  active,
  size,
  opacity,
}: Props) {
  const { activeImg, inactiveImg } = bundleOfferItem.imagePath ?? {};
  const picture = getBundleOfferImage(active ? activeImg : inactiveImg);
  if (typeof picture !== 'function') {
    return <Image source={picture} style={{ width: size, height: size, opacity }} accessible={false} />;
  }
  const Picture: Drawing = picture;
  return <Picture width={size} height={size} opacity={opacity} />;
});
