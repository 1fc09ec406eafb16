import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { COLOR_TIME_SLOT, VIOLET_COLOR } from '@/theme/colors';
import { normalize } from '@/theme/sizes';

/** The body of a screen: a light panel with one curved corner, on violet. */
export const enhance = ({ children }: { children?: ReactNode }) => (
  <View style={styles.frame}>
    <View style={styles.panel}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  frame: { flex: 1, backgroundColor: VIOLET_COLOR },
  panel: { flex: 1, overflow: 'hidden', borderTopEndRadius: normalize(60), backgroundColor: COLOR_TIME_SLOT },
});
