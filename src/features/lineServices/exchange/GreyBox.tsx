import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ASSET_EXCHANGE_GRAY_COLOR, COLOR_BLACK, TOUCH_ID_BACKGROUND_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText, type AppTextProps } from '@/ui/AppText';

export const GreyBox = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.box}>
    <AppText style={styles.title}>{title}</AppText>
    {children}
  </View>
);

export const Figure = ({ style, ...text }: AppTextProps) => (
  <AppText {...text} style={[styles.figure, style]} />
);

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    gap: normalize(8),
    padding: normalize(12),
    borderWidth: 1,
    borderColor: TOUCH_ID_BACKGROUND_COLOR,
    borderRadius: normalize(10),
    backgroundColor: ASSET_EXCHANGE_GRAY_COLOR,
  },
  title: { fontFamily: Gilroy.Semibold, fontSize: normalize(16), color: COLOR_BLACK, textAlign: 'center' },
  figure: { fontFamily: Gilroy.Bold, fontSize: normalize(18), color: COLOR_BLACK, textAlign: 'center' },
});
