import { Image, StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import { normalize } from '@/theme/sizes';
import { CardSheet, type CardSheetProps } from '@/ui/sheets/CardSheet';
import { SheetText } from '@/ui/sheets/parts';

export const PasswordChangedSheet = (sheet: CardSheetProps) => (
  <CardSheet {...sheet} name={strings('change_password_success')} height={normalize(270)}>
    <Image source={require('../../../../assets/success_right_icon.png')} style={styles.picture} />
    <SheetText style={styles.text} testID="changePsswdSuccessID">
      {strings('change_password_success')}
    </SheetText>
  </CardSheet>
);

const styles = StyleSheet.create({
  picture: { width: normalize(70), height: normalize(70) },
  text: { marginVertical: normalize(16) },
});
