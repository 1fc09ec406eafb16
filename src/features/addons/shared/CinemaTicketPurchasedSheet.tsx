import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { BottomSheet, type BottomSheetProps } from '@/ui/sheets/BottomSheet';
import { SheetText, SheetTitle } from '@/ui/sheets/parts';

/** Says how the cinema tickets that were just bought will arrive. */
export const CinemaTicketPurchasedSheet = memo(function CinemaTicketPurchasedSheet(sheet: BottomSheetProps) {
  const Logo = images.svgImages.VedizAruvurLogo;
  const title = strings('vediz_aruvur_ticket_purchased_title');
  return (
    <BottomSheet {...sheet} name={title}>
      <Logo width={normalize(232)} height={normalize(130)} style={styles.logo} />
      <SheetTitle style={styles.title} testID="vedizAruvurTicketPurchasedModalTitleId">
        {title}
      </SheetTitle>
      <SheetText style={styles.text} testID="vedizAruvurTicketPurchasedModalSubInfoTextId">
        {strings('vediz_aruvur_ticket_purchased_info_text')}
      </SheetText>
    </BottomSheet>
  );
});

const styles = StyleSheet.create({
  logo: { alignSelf: 'center', marginVertical: normalize(14) },
  title: { fontSize: normalize(20) },
  text: { marginTop: normalize(12), marginBottom: normalize(35), fontSize: normalize(15) },
});
