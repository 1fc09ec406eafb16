import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { COLOR_BLACK, COLOR_PURPLE, COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/ButtonV2';
import { BottomSheet, type BottomSheetProps } from '@/ui/sheets/BottomSheet';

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
      <AppText style={styles.title} testID="vedizAruvurOfferModalTitleId">
        {title}
      </AppText>
      <AppText style={styles.text} testID="vedizAruvurOfferModalSubInfoTextId">
        {strings('vediz_aruvur_offer_popup_sub_info_text')}
      </AppText>
      <Button
        text={strings('vediz_aruvur_offer_popup_btn_text')}
        isShadow
        style={styles.button}
        textStyle={styles.buttonText}
        onPress={handleIraquiCinemaConfirm}
        testID="vedizAruvurOfferModalButtonId"
      />
    </BottomSheet>
  );
});

const styles = StyleSheet.create({
  logo: { alignSelf: 'center' },
  title: { fontFamily: Gilroy.Bold, fontSize: normalize(18), color: COLOR_BLACK, textAlign: 'center' },
  text: {
    marginTop: normalize(12),
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(15),
    textAlign: 'center',
  },
  button: { width: '100%', marginVertical: normalize(22), backgroundColor: COLOR_PURPLE },
  buttonText: { fontFamily: Gilroy.Semibold, fontSize: normalize(16), color: COLOR_WHITE },
});
