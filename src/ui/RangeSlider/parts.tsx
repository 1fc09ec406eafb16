import { StyleSheet, View } from 'react-native';
import {
  COLOR_TIME_SLOT,
  COLOR_WHITE,
  COLOR_YELLOWISH_GREEN,
  HOME_SCREEN_GRADIENT_END_COLOR,
  HOME_SCREEN_GRADIENT_START_COLOR,
  THUMB_COLOR,
  VIOLET_COLOR,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '../AppText';
import { LinearGradientProgress } from '../progress/LinearGradientProgress';

export const Thumb = () => <View style={styles.thumb} />;

export const Rail = () => <View style={styles.rail} />;

export const RailSelected = () => (
  <View style={styles.railSelected}>
    <LinearGradientProgress
      progress={100}
      height={11}
      startGradientColor={HOME_SCREEN_GRADIENT_START_COLOR}
      endGradientColor={HOME_SCREEN_GRADIENT_END_COLOR}
    />
  </View>
);

export const Label = ({ text }: { text: string | number }) => (
  <View style={styles.label}>
    <AppText style={styles.labelText} testID="TransferLabeltextID">
      {text}
    </AppText>
  </View>
);

export const Notch = () => <View style={styles.notch} />;

/** Spread into a slider, which then lacks only its label. */
export const usualParts = {
  renderThumb: () => <Thumb />,
  renderRail: () => <Rail />,
  renderRailSelected: () => <RailSelected />,
  renderNotch: () => <Notch />,
};

const styles = StyleSheet.create({
  thumb: {
    width: 24,
    height: 24,
    borderRadius: 12,
    borderWidth: 5.5,
    borderColor: COLOR_WHITE,
    backgroundColor: THUMB_COLOR,
    boxShadow: '0 0 5px #00000033',
  },
  rail: { flex: 1, height: normalize(11), borderRadius: normalize(5), backgroundColor: COLOR_TIME_SLOT },
  railSelected: {
    height: normalize(11),
    borderRadius: normalize(5),
    overflow: 'hidden',
    backgroundColor: COLOR_YELLOWISH_GREEN,
  },
  label: {
    alignItems: 'center',
    justifyContent: 'center',
    height: normalize(28.5),
    paddingHorizontal: normalize(10),
    borderRadius: normalize(8),
    backgroundColor: VIOLET_COLOR,
  },
  labelText: { fontFamily: Gilroy.Bold, fontSize: normalize(16), color: COLOR_WHITE, textAlign: 'center' },
  notch: {
    width: 10,
    height: 8,
    borderLeftWidth: 5,
    borderRightWidth: 5,
    borderBottomWidth: 10,
    borderTopLeftRadius: 9,
    borderTopRightRadius: 9,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    borderBottomColor: VIOLET_COLOR,
  },
});
