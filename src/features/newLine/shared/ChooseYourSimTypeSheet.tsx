import type { RefObject } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { getPrice } from '@/services/format/prices';
import { useSlice } from '@/services/state/appState';
import { DARK_BLUE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { Loader } from '@/ui/loaders/Loader';
import { floatingLook } from '@/ui/sheets/looks';
import { SheetButton, SheetText, SheetTitle } from '@/ui/sheets/parts';
import { Sheet, type SheetHandle } from '@/ui/sheets/Sheet';
import { fetchSim, filteredSimOptions, SimCode, simProductOf } from '../state/simCatalogue';
import { SimRadioButtonOption } from './SimRadioButtonOption';
import { getSimRadioButtonOptionText, getTranslatedCurrency } from './simTexts';

type Props = { ref: RefObject<SheetHandle | null>; onClose: () => void };

const { ChooseYourSim: Picture } = images.svgImages;

/** A normal SIM or an eSIM. Only "Next" closes it, unless there is nothing to choose from. */
export function ChooseYourSimTypeSheet({ ref, onClose }: Props) {
  const { simData, isSimDataLoading } = useSlice('productSimReducer');
  const chosen = useSlice('chooseYourSimTypeReducer').chooseYourSimTypeSelectedSimOption;
  const rows = filteredSimOptions(simData);
  const isEmpty = !rows.length;
  const { price, currency } = simProductOf(simData, SimCode.ESIM);
  const description = strings('choose_your_sim_type_description');

  return (
    <Sheet
      ref={ref}
      name={strings('choose_your_sim_type_heading')}
      height={normalize(470)}
      openDuration={250}
      closeDuration={250}
      closeOnPressBack={isEmpty}
      closeOnPressMask={isEmpty}
      customStyles={floatingLook}
      onClose={onClose}
    >
      <ScrollView bounces={false} showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <View style={styles.picture} testID="simPictureContainerTestId">
          <Picture height={normalize(100)} />
        </View>
        <SheetTitle testID="chooseYourSimHeadingTestId">{strings('choose_your_sim_type_heading')}</SheetTitle>
        <SheetText style={styles.description} testID="chooseYourSimDescriptionTestId">
          {isEmpty
            ? strings('error_generic_message')
            : formate(description, getPrice(price), getTranslatedCurrency(currency))}
        </SheetText>
        {rows.map(row => (
          <SimRadioButtonOption
            key={row.code}
            dataTestId={
              row.code === SimCode.SIM ? 'radioButtonOptionSimTestId' : 'radioButtonOptionESimTestId'
            }
            option={row.code === SimCode.SIM ? 'SIM' : 'ESIM'}
            text={getSimRadioButtonOptionText(row)}
            selectedSimOption={chosen}
          />
        ))}
      </ScrollView>
      <SheetButton
        key={String(isEmpty)}
        text={strings(isEmpty ? 'try_again' : 'choose_your_sim_type_next_button')}
        isActive={isEmpty || chosen !== null}
        isShadow={false}
        onPress={() => (isEmpty ? fetchSim() : ref.current?.close())}
        style={styles.button}
        testID="chooseYourSimTypeNextButtonTestId"
      />
      <Loader loading={isEmpty && isSimDataLoading} />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center', gap: normalize(12), paddingTop: normalize(20) },
  picture: { alignItems: 'center' },
  description: { fontFamily: Gilroy.Medium, fontSize: normalize(14) },
  button: { marginTop: normalize(16), backgroundColor: DARK_BLUE },
});
