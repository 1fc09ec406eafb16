import { memo } from 'react';
import { Image } from 'react-native';
import type { BundleOffer } from '@/features/plans/catalogue';
import type { Drawing } from '@/theme/images';
import { getBundleOfferImage } from '../bundleOffers';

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
  const picture = getBundleOfferImage(customImagePath || (active ? activeImg : inactiveImg));
  if (typeof picture !== 'function') {
    return (
      <Image source={picture} resizeMode="contain" style={{ width, height, opacity }} accessible={false} />
    );
  }
  const Picture: Drawing = picture;
  return <Picture width={width} height={height} opacity={opacity} />;
});
