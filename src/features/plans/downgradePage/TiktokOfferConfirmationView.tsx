import { Image, StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { SheetButton, SheetLink, SheetText } from '@/ui/sheets/parts';

type Props = {
  /** The subscriber keeps the offer. */
  onConfirmPress: () => void;
  /** The subscriber gives it up. */
  onCancelPress: () => void;
};

/** Warns that a cheaper plan comes without the partner offer. */
export const TiktokOfferConfirmationView = ({ onConfirmPress, onCancelPress }: Props) => (
  <>
    <Image
      source={images.svgImages.mnp.mnpError}
      resizeMode="contain"
      accessible={false}
      style={styles.picture}
    />
    <SheetText>{strings('tiktok_offer_warning_message')}</SheetText>
    <SheetButton
      text={strings('tiktok_offer_warning_button1_text')}
      onPress={onConfirmPress}
      testID="tiktokConfirmationBtn1"
    />
    <SheetLink
      text={strings('tiktok_offer_warning_button2_text')}
      style={styles.link}
      onPress={onCancelPress}
      testID="tiktokConfirmationBtn2"
    />
  </>
);

const styles = StyleSheet.create({
  picture: {
    width: normalize(150),
    height: normalize(150),
    alignSelf: 'center',
    marginVertical: normalize(16),
  },
  link: { paddingTop: 0, paddingBottom: normalize(30) },
});
