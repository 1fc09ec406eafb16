import { StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { BottomSheet, type BottomSheetProps } from '@/ui/sheets/BottomSheet';
import { SheetText, SheetTitle } from '@/ui/sheets/parts';

const { PromoHooray } = images.svgImages;

export const PromoSuccessSheet = ({ promoText, ...sheet }: BottomSheetProps & { promoText: string }) => (
  <BottomSheet {...sheet} name={strings('promo_settings_hooray')}>
    <PromoHooray width={normalize(212)} height={normalize(212)} style={styles.picture} />
    <SheetTitle testID="btmSheetPromoSuccessIDText">{strings('promo_settings_hooray')}</SheetTitle>
    <SheetText style={styles.grant} testID="btmSheetPromoSuccessIDText">
      {promoText}
    </SheetText>
  </BottomSheet>
);

const styles = StyleSheet.create({
  picture: { alignSelf: 'center' },
  grant: { marginTop: normalize(10), marginBottom: normalize(30) },
});
