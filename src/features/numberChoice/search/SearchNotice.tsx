import { StyleSheet, View } from 'react-native';
import { COLOR_NEW_BLACK, COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';

const { numberNotFound: NumberNotFound } = images.svgImages;

/** Tells that the wanted number is not to be had. */
export const SearchNotice = ({ text }: { text: string }) => (
  <View style={styles.card} accessibilityLiveRegion="polite">
    <NumberNotFound width={48} height={48} />
    <AppText style={styles.text}>{text}</AppText>
  </View>
);

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginTop: 16,
    padding: 12,
    borderRadius: 10,
    backgroundColor: COLOR_WHITE,
  },
  text: { flex: 1, fontFamily: Gilroy.Medium, fontSize: normalize(14), color: COLOR_NEW_BLACK },
});
