import { useNavigation, useRoute } from '@react-navigation/native';
import { Pressable, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { COLOR_TIME_SLOT, COLOR_WHITE, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';

/** Stands where a screen is still to come, so that every road can be walked. */
export const PlainScreen = () => {
  const navigation = useNavigation();
  const { name } = useRoute();

  return (
    <View style={styles.page}>
      <FocusAwareStatusBar barStyle="dark-content" backgroundColor={COLOR_TIME_SLOT} />
      <AppText style={styles.name} testID="PlainScreenName">
        {name}
      </AppText>
      {navigation.canGoBack() && (
        <Pressable
          style={styles.button}
          onPress={() => navigation.goBack()}
          accessibilityRole="button"
          testID="PlainScreenBack"
        >
          <AppText style={styles.back}>{strings('back_text')}</AppText>
        </Pressable>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: COLOR_TIME_SLOT },
  name: { fontSize: normalize(16), fontFamily: Gilroy.Semibold, paddingHorizontal: 16, textAlign: 'center' },
  button: {
    marginTop: 24,
    paddingVertical: 12,
    paddingHorizontal: 32,
    borderRadius: 24,
    backgroundColor: VIOLET_COLOR,
  },
  back: { color: COLOR_WHITE, fontSize: normalize(16), fontFamily: Gilroy.Semibold },
});
