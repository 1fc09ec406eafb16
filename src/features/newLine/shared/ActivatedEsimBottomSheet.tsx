import type { Ref } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { getPrice } from '@/services/format/prices';
import { useSlice } from '@/services/state/appState';
import { DARK_BLUE } from '@/theme/colors';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { floatingLook } from '@/ui/sheets/looks';
import { SheetButton, SheetText, SheetTitle } from '@/ui/sheets/parts';
import { Sheet, type SheetHandle } from '@/ui/sheets/Sheet';
import { SimCode, simProductOf } from '../state/simCatalogue';
import { getTranslatedCurrency } from './simTexts';

type Props = { ref: Ref<SheetHandle>; closeActivatedEsimBottomSheet: () => void };

const Picture = images.svgImages.ChooseYourSim;

/** Tells the holder of an eSIM from a store what an eSIM costs. The price is that of home delivery. */
export function ActivatedEsimBottomSheet({ ref, closeActivatedEsimBottomSheet }: Props) {
  const { simData, isSimDataLoading } = useSlice('productSimReducer');
  const { price, currency } = simProductOf(simData, SimCode.ESIM);
  const heading = strings('activated_selected_esim_selected_sim_heading_text');
  const text = strings('activated_selected_esim_selected_sim_description_price_text');

  return (
    <Sheet
      ref={ref}
      name={heading}
      height={normalize(298)}
      openDuration={250}
      closeDuration={250}
      closeOnDragDown
      customStyles={floatingLook}
    >
      <View style={styles.content}>
        <View testID="simPictureContainerTestId">
          <Picture height={normalize(80)} />
        </View>
        <SheetTitle>{heading}</SheetTitle>
        {isSimDataLoading ? (
          <ActivityIndicator color={DARK_BLUE} aria-label={strings('loader_loading_message')} />
        ) : (
          <SheetText style={styles.price}>
            {formate(text, getPrice(price), getTranslatedCurrency(currency))}
          </SheetText>
        )}
      </View>
      <SheetButton
        text={strings('activated_selected_esim_bottom_sheet_got_it_button_text')}
        isShadow={false}
        style={styles.button}
        onPress={closeActivatedEsimBottomSheet}
        testID="activateSelectedEsimGotItButtonTestId"
      />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: normalize(10) },
  price: { fontSize: normalize(15) },
  button: { marginTop: 0, backgroundColor: DARK_BLUE },
});
