import { StyleSheet, View } from 'react-native';
import { COLOR_WHITE, VIOLET_COLOR } from '@/theme/colors';
import { getFlag } from '@/theme/flags';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';

export const Flag = ({ code, size }: { code?: string; size: number }) => (
  <View style={[styles.flag, { width: normalize(size), height: normalize(size) }]}>{getFlag(code)}</View>
);

type TextProps = { text: string; testID: string };

export const ZoneChip = ({ text, testID }: TextProps) => (
  <View style={styles.chip}>
    <AppText style={styles.zone} testID={testID}>
      {text}
    </AppText>
  </View>
);

export const PageTitle = ({ text, testID }: TextProps) => (
  <AppText style={styles.title} accessibilityRole="header" testID={testID}>
    {text}
  </AppText>
);

export const ABROAD_MARGIN = normalize(20);

const styles = StyleSheet.create({
  // The drawings round themselves with a mask, which a browser loses when a covered screen has flags too.
  flag: { borderRadius: 999, overflow: 'hidden' },
  chip: { paddingVertical: 4, paddingHorizontal: 10, borderRadius: 12, backgroundColor: VIOLET_COLOR },
  zone: { fontFamily: Gilroy.Semibold, fontSize: normalize(12), color: COLOR_WHITE },
  title: {
    marginTop: normalize(24),
    marginBottom: normalize(14),
    marginHorizontal: ABROAD_MARGIN,
    fontFamily: Gilroy.Bold,
    fontSize: normalize(24),
  },
});
