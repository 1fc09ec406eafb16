import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { BundleOfferSection } from '@/features/catalogue/state/bundleOffers';
import { strings } from '@/i18n/locale';
import { setTestIdParams } from '@/services/format/testIds';
import { AppStorage } from '@/services/storage/AppStorage';
import { COLOR_BLACK, COLOR_PURPLE, COLOR_WHITE, POPUP_TRANSLUCENT_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { extraImages, images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { Button } from '@/ui/buttons/Button';
import { Dialog } from '@/ui/dialogs/Dialog';
import { BundleOfferImage } from './BundleOfferImage';

type Props = {
  offers?: BundleOfferSection[];
  visible?: boolean;
  onOpen?: () => void;
  onConfirmPress: () => void;
  onClose: () => void;
};

/** Advertises the partner apps that the subscriber may still choose. */
export const BundleOfferPopupView = ({
  offers = [],
  visible = true,
  onOpen,
  onConfirmPress,
  onClose,
}: Props) => {
  useEffect(() => {
    if (visible) onOpen?.();
  }, [visible, onOpen]);

  const remindLater = () => {
    AppStorage.setOfferPopupLastShown(new Date().toISOString());
    onClose();
  };
  const Picture = extraImages.offer_visual;
  const Close = images.svgImages.CloseBlack;

  return (
    <Dialog
      name={strings('bundle_offer_in_app_popup_title')}
      visible={visible}
      animationType="fade"
      onRequestClose={onClose}
    >
      <View style={styles.backdrop}>
        <View style={styles.card}>
          <AppTouchable
            style={styles.close}
            hitSlop={12}
            onPress={onClose}
            {...setTestIdParams('bundleOfferPopupCloseBtn')}
            accessibilityLabel={strings('error_close')}
          >
            <Close width={normalize(22)} height={normalize(22)} />
          </AppTouchable>
          <Picture width={normalize(204)} height={normalize(170)} />
          <AppText style={styles.title}>{strings('bundle_offer_in_app_popup_title')}</AppText>
          <AppText style={styles.message}>{strings('bundle_offer_in_app_popup_message')}</AppText>
          <ScrollView
            horizontal
            bounces={false}
            showsHorizontalScrollIndicator={false}
            style={styles.row}
            contentContainerStyle={styles.icons}
          >
            {offers
              .flatMap(section => section.offers ?? [])
              .map(offer => (
                <BundleOfferImage
                  key={offer.catalogItemId}
                  bundleOfferItem={offer}
                  active
                  size={normalize(60)}
                />
              ))}
          </ScrollView>
          <Button
            text={strings('bundle_offer_in_app_popup_activate_btn_text')}
            style={styles.button}
            textStyle={styles.buttonText}
            onPress={onConfirmPress}
            testID="bundleOfferPopupDismissBtn"
          />
          <Button
            text={strings('bundle_offer_in_app_popup_remind_later_btn_text')}
            isShadow={false}
            style={[styles.button, styles.later]}
            textStyle={[styles.buttonText, styles.laterText]}
            onPress={remindLater}
            testID="bundleOfferPopupDismissBtn"
          />
        </View>
      </View>
    </Dialog>
  );
};

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: POPUP_TRANSLUCENT_COLOR,
  },
  card: {
    width: '88%',
    alignItems: 'center',
    padding: normalize(22),
    borderRadius: normalize(20),
    backgroundColor: COLOR_WHITE,
  },
  close: { position: 'absolute', zIndex: 1, top: normalize(18), end: normalize(18) },
  title: {
    marginTop: normalize(12),
    fontFamily: Gilroy.Bold,
    fontSize: normalize(20),
    color: COLOR_BLACK,
    textAlign: 'center',
  },
  message: {
    marginTop: normalize(8),
    fontFamily: Gilroy.Medium,
    fontSize: normalize(15),
    textAlign: 'center',
  },
  row: { flexGrow: 0, maxWidth: '100%', marginTop: normalize(18) },
  icons: { gap: normalize(12) },
  button: { width: '100%', backgroundColor: COLOR_PURPLE },
  buttonText: { fontFamily: Gilroy.Bold, fontSize: normalize(16) },
  later: { marginTop: normalize(6), backgroundColor: COLOR_WHITE },
  laterText: { color: COLOR_PURPLE },
});
