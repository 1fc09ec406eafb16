import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';

type Props = { text: string; testID?: string; children?: ReactNode };

/** The title of a part of the page, with a link at the end of its line. */
export const StepHeading = ({ text, testID, children }: Props) => (
  <View style={styles.line}>
    <AppText style={styles.text} accessibilityRole="header" testID={testID}>
      {text}
    </AppText>
    <View>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginTop: normalize(18),
    marginBottom: normalize(10),
  },
  text: { flex: 1, fontFamily: Gilroy.Bold, fontSize: normalize(18), color: COLOR_WHITE },
});
