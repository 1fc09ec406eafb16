import { use } from 'react';
import { StyleSheet, View } from 'react-native';
import { isAppLangKurdish, strings } from '@/i18n/locale';
import { setTestIdParams } from '@/services/format/testIds';
import { COLOR_WHITE, DARK_BLUE, POPUP_BACKGROUND_TRANSLUCENT_COLOR } from '@/theme/colors';
import { extraImages, images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppTouchable } from '@/ui/AppTouchable';
import { Button } from '@/ui/buttons/ButtonV2';
import { Dialog } from '@/ui/dialogs/Dialog';
import { SheetText, SheetTitle } from '@/ui/sheets/parts';
import { WindowInsets } from '@/ui/windowInsets';

const {
  popup_bg_image: Ground,
  popup_bg_rings: Rings,
  power_bank: PowerBank,
  ear_buds: EarBuds,
} = extraImages;
const { CloseBlack: Cross } = images.svgImages;

type Props = { isVisible?: boolean; onClose: () => void };

/** Tells a newcomer of the gift that comes with a large enough plan. */
export function GadgetPopup({ isVisible = false, onClose }: Props) {
  const { top, bottom } = use(WindowInsets);
  const heading = strings('gadgets_popup_heading');
  const size = isAppLangKurdish()
    ? { card: 600, heading: 19, message: 12 }
    : { card: 560, heading: 22, message: 16 };

  return (
    <Dialog visible={isVisible} name={heading} animationType="slide" onRequestClose={onClose}>
      <View style={[styles.backdrop, { paddingTop: top, paddingBottom: bottom }]}>
        <View style={[styles.card, { height: normalize(size.card) }]}>
          <View style={styles.pictures}>
            {[Ground, Rings].map((Layer, index) => (
              <View key={index} style={StyleSheet.absoluteFill}>
                <Layer width="100%" height="100%" />
              </View>
            ))}
            <View style={styles.gadgets}>
              <PowerBank width="50%" height="100%" />
              <EarBuds width="50%" height="100%" />
            </View>
          </View>
          <View style={[styles.texts, { minHeight: normalize((size.card * 2) / 5.6) }]}>
            <SheetTitle style={{ fontSize: normalize(size.heading) }}>{heading}</SheetTitle>
            <SheetText style={{ fontSize: normalize(size.message) }}>
              {strings('gadgets_popup_message')}
            </SheetText>
            <Button
              text={strings('continue')}
              onPress={onClose}
              style={styles.button}
              testID="gadgetPopupContinueBtn"
            />
          </View>
          <AppTouchable
            {...setTestIdParams('gadgetPopupCloseBtn')}
            accessibilityLabel={strings('error_close')}
            hitSlop={8}
            onPress={onClose}
            style={styles.close}
          >
            <Cross width={30} height={30} color={COLOR_WHITE} />
          </AppTouchable>
        </View>
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, justifyContent: 'center', backgroundColor: POPUP_BACKGROUND_TRANSLUCENT_COLOR },
  // On a small phone the pictures give way.
  card: {
    flexShrink: 1,
    margin: normalize(18),
    borderRadius: 20,
    backgroundColor: COLOR_WHITE,
    overflow: 'hidden',
  },
  pictures: { flex: 1, justifyContent: 'flex-end' },
  gadgets: { flexDirection: 'row', height: '85%' },
  texts: { justifyContent: 'space-between', gap: 8, padding: 16 },
  button: { width: '95%', marginTop: 0, backgroundColor: DARK_BLUE },
  close: { position: 'absolute', top: 12, end: 12 },
});
