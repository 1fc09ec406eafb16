import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { COLOR_WHITE, LIGHT_VIOLET_COLOR, VIOLET_COLOR } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { Loading } from '@/ui/loaders/Loading';
import { spokenWait } from '@/ui/loaders/spokenWait';
import { SheetText } from '@/ui/sheets/parts';

const COLORS = [VIOLET_COLOR, LIGHT_VIOLET_COLOR, COLOR_WHITE];

/** A turning ring over a line of text, on a light ground. */
export const PortInWaiting = ({ text, style }: { text: string; style?: StyleProp<ViewStyle> }) => (
  <View {...spokenWait(text)} style={[styles.middle, style]}>
    <Loading size={120} ringWidth={10} showBackCircle={false} linearGradientColor={COLORS} />
    <SheetText>{text}</SheetText>
  </View>
);

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: normalize(20) },
});
