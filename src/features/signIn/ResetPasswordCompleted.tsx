import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import { Image, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { LOGIN_ROUTE, SIM_SWAP } from '@/services/routes';
import { COLOR_BLACK, COLOR_WHITE, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';

type Props = { navigation: NavigationProp<ParamListBase>; route: { params?: { inApp?: boolean } } };

export const ResetPasswordCompleted = ({ navigation, route }: Props) => (
  <View style={styles.page}>
    <FocusAwareStatusBar barStyle="light-content" backgroundColor={VIOLET_COLOR} />
    <View style={styles.message}>
      <Image source={images.forgetPassword} style={styles.picture} />
      <AppText style={styles.title} testID="forgetPasswordCompletedTitleID">
        {strings('reset_password_title_text')}
      </AppText>
      <AppText style={styles.text} testID="forgetPasswordCompletedSuccessTextID">
        {strings('reset_password_success_text')}
      </AppText>
    </View>
    <Button
      text={strings('reset_password_success_button_text')}
      style={styles.button}
      onPress={() => navigation.navigate(route.params?.inApp ? SIM_SWAP : LOGIN_ROUTE)}
      testID="forgetPasswordCompletedButtonID"
    />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLOR_WHITE },
  message: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: normalize(28) },
  picture: { width: normalize(232), height: normalize(239) },
  title: {
    marginTop: normalize(24),
    fontFamily: Gilroy.Bold,
    fontSize: normalize(22),
    color: COLOR_BLACK,
    textAlign: 'center',
  },
  text: {
    marginTop: normalize(12),
    fontFamily: Gilroy.Regular,
    fontSize: normalize(16),
    color: COLOR_BLACK,
    textAlign: 'center',
  },
  button: { marginBottom: normalize(32) },
});
