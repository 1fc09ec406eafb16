import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { TouchableUnderlineTextRightIcon } from '@/ui/buttons/UnderlinedLinks';

// Each section of the summary is a heading, a card, and a link that changes what the card shows.

export const Heading = ({ text, testID }: { text: TextKey; testID: string }) => (
  <AppText style={styles.heading} accessibilityRole="header" testID={testID}>
    {strings(text)}
  </AppText>
);

export const Card = ({ children }: { children: ReactNode }) => <View style={styles.card}>{children}</View>;

export const ChangeLink = ({
  text,
  onPress,
  testID,
}: {
  text: TextKey;
  onPress: () => void;
  testID: string;
}) => (
  <View style={styles.link}>
    <TouchableUnderlineTextRightIcon textMessage={strings(text)} onTap={onPress} testId={testID} />
  </View>
);

const styles = StyleSheet.create({
  heading: {
    marginVertical: normalize(10),
    fontFamily: Gilroy.Bold,
    fontSize: normalize(17),
    color: COLOR_WHITE,
  },
  card: { overflow: 'hidden', borderRadius: normalize(12), backgroundColor: COLOR_WHITE },
  link: { marginTop: normalize(12) },
});
