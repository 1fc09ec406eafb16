import { isRTL } from '@/i18n/locale';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';

export function ForwardChevron() {
  const Chevron = isRTL() ? images.svgImages.leftArrow : images.svgImages.rightArrow;
  return <Chevron width={normalize(20)} height={normalize(20)} />;
}
