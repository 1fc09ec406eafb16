import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { COLOR_PURPLE } from '@/theme/colors';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { Button } from '@/ui/buttons/ButtonV2';
import { BottomSheet, type BottomSheetProps } from '@/ui/sheets/BottomSheet';
import { SheetText, SheetTitle } from '@/ui/sheets/parts';

type Props = BottomSheetProps & {
  /** The price from which a plan brings the offer, in IQD. */
  amount: number;
  handleIraquiCinemaConfirm: () => void;
};

/** Advertises cinema tickets at a better price. */
export const CinemaOfferSheet = memo(function CinemaOfferSheet({
  amount,
  handleIraquiCinemaConfirm,
  ...sheet
}: Props) {
  const Logo = images.svgImages.VedizAruvurLogo;
  const title = formate(strings('vediz_aruvur_offer_popup_title'), amount / 1000);
  return (
    <BottomSheet {...sheet} name={title}>
      <Logo width={normalize(232)} height={normalize(130)} style={styles.logo} />
      <SheetTitle style={styles.title} testID="vedizAruvurOfferModalTitleId">
        {title}
      </SheetTitle>
      <SheetText style={styles.text} testID="vedizAruvurOfferModalSubInfoTextId">
        {strings('vediz_aruvur_offer_popup_sub_info_text')}
      </SheetText>
      <Button
        text={strings('vediz_aruvur_offer_popup_btn_text')}
        isShadow
        style={styles.button}
        onPress={handleIraquiCinemaConfirm}
        testID="vedizAruvurOfferModalButtonId"
      />
    </BottomSheet>
  );
});

const styles = StyleSheet.create({
  logo: { alignSelf: 'center', marginVertical: normalize(14) },
  title: { fontSize: normalize(18) },
  text: { marginTop: normalize(12), fontSize: normalize(15) },
  button: { width: '100%', marginVertical: normalize(22), backgroundColor: COLOR_PURPLE },
});
