import { StyleSheet, View } from 'react-native';
import { dispatchAction } from '@/services/state/handle';
import {
  COLOR_BLACK,
  COLOR_WHITE,
  FAINT_BORDER_COLOR,
  TOUCH_ID_BACKGROUND_COLOR,
  VIOLET_COLOR_V2,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { type ChosenSim, setChooseYourSimTypeSelectedSimOption } from '../state/simCatalogue';

type Props = { dataTestId: string; option: ChosenSim; text: string; selectedSimOption: ChosenSim | null };

export const SimRadioButtonOption = ({ dataTestId, option, text, selectedSimOption }: Props) => (
  <AppTouchable
    accessibilityRole="radio"
    aria-checked={option === selectedSimOption}
    activeOpacity={0.8}
    onPress={() => dispatchAction(setChooseYourSimTypeSelectedSimOption(option))}
    style={styles.row}
    testID={dataTestId}
  >
    <AppText style={styles.text}>{text}</AppText>
    <View style={[styles.dot, option === selectedSimOption && styles.chosen]} />
  </AppTouchable>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: normalize(16),
    borderWidth: 1,
    borderColor: FAINT_BORDER_COLOR,
    borderRadius: 5,
    backgroundColor: COLOR_WHITE,
  },
  text: { flex: 1, fontFamily: Gilroy.Semibold, fontSize: normalize(15), color: COLOR_BLACK },
  dot: {
    width: normalize(19),
    height: normalize(19),
    borderWidth: 4,
    borderColor: TOUCH_ID_BACKGROUND_COLOR,
    borderRadius: normalize(19),
    backgroundColor: TOUCH_ID_BACKGROUND_COLOR,
  },
  chosen: { backgroundColor: VIOLET_COLOR_V2 },
});
