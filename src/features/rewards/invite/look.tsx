import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Svg, { Line } from 'react-native-svg';
import { isRTL } from '@/i18n/direction';
import { CURRENCY_AR } from '@/services/constants/products';
import { BOX_BORDER_COLOR, COLOR_WHITE } from '@/theme/colors';
import { normalize } from '@/theme/sizes';

export const currency = () => (isRTL() ? CURRENCY_AR : 'IQD');

/** Runs through the middle of its box. */
export const DashedLine = ({
  isUpright = false,
  style,
}: {
  isUpright?: boolean;
  style: StyleProp<ViewStyle>;
}) => {
  const ends = isUpright
    ? { x1: '50%', x2: '50%', y1: 0, y2: '100%' }
    : { y1: '50%', y2: '50%', x1: 0, x2: '100%' };
  return (
    <View style={style}>
      <Svg width="100%" height="100%" aria-hidden>
        <Line {...ends} stroke={BOX_BORDER_COLOR} strokeWidth={1.5} strokeDasharray="4 4" />
      </Svg>
    </View>
  );
};

const radius = normalize(20);

/** The pieces of a white card. */
export const card = StyleSheet.create({
  body: { paddingHorizontal: normalize(20), backgroundColor: COLOR_WHITE },
  top: { borderTopStartRadius: radius, borderTopEndRadius: radius },
  bottom: { borderBottomStartRadius: radius, borderBottomEndRadius: radius },
});
