import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { strings } from '@/i18n/locale';
import { COLOR_WHITE, DARK_BLUE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';

export const OnlineOfferBadge = ({ style }: { style: StyleProp<ViewStyle> }) => (
  <View style={[styles.badge, style]}>
    <AppText style={styles.text} testID="badgeOfferLabel">
      {strings('badge_offer_text')}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  badge: { minHeight: 22, justifyContent: 'center', borderRadius: 11, backgroundColor: DARK_BLUE },
  text: { fontFamily: Gilroy.Bold, fontSize: normalize(11), color: COLOR_WHITE, textAlign: 'center' },
});
