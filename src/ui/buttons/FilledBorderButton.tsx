import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { setTestIdParams } from '@/services/format/testIds';
import { AQUA_BLUE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '../AppText';
import { AppTouchable } from '../AppTouchable';
import { usePressGuard } from '../usePressGuard';
import { bodyStyle } from './ButtonBody';

type Props = { title: string; onTap?: () => void; testId?: string; style?: StyleProp<ViewStyle> };

/** The aqua outline of a button. */
export const FilledBorderButton = ({ title, onTap, testId, style }: Props) => (
  <AppTouchable
    {...setTestIdParams(testId)}
    activeOpacity={0.8}
    onPress={usePressGuard(onTap)}
    style={[styles.body, style]}
  >
    <AppText style={styles.title}>{title}</AppText>
  </AppTouchable>
);

const styles = StyleSheet.create({
  body: {
    ...bodyStyle,
    flexDirection: 'row',
    height: normalize(45),
    marginBottom: normalize(20),
    borderWidth: 2,
    borderColor: AQUA_BLUE,
    borderRadius: normalize(23),
  },
  title: { fontFamily: Gilroy.Bold, fontSize: normalize(15), color: AQUA_BLUE },
});
