import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { ScreenProps } from '@/services/navigation';
import { LOGIN_ROUTE, SIM_SWAP } from '@/services/routes';
import { COLOR_WHITE, VIOLET_COLOR } from '@/theme/colors';
import { normalize, TOP_UP_BUTTON_ROOM } from '@/theme/sizes';
import { Button } from '@/ui/buttons/Button';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { useBackKey } from '@/ui/hooks/useBackKey';
import { ForgottenHeading } from './ForgottenHeading';

declare module '@/services/navigation' {
  interface RouteParams {
    RESET_PASSWORD_COMPLETED: { inApp: boolean | undefined };
  }
}

export function ResetPasswordCompleted({ navigation, route }: ScreenProps<'RESET_PASSWORD_COMPLETED'>) {
  const moveOn = () =>
    route.params.inApp ? navigation.navigate(SIM_SWAP) : navigation.navigate(LOGIN_ROUTE);
  // The form beneath holds the new password, and a code that is used up.
  useBackKey(moveOn);

  return (
    <View style={styles.page}>
      <FocusAwareStatusBar backgroundColor={VIOLET_COLOR} />
      <View style={styles.message}>
        <ForgottenHeading
          isDone
          title={strings('reset_password_title_text')}
          titleTestId="forgetPasswordCompletedTitleID"
          text={strings('reset_password_success_text')}
          textTestId="forgetPasswordCompletedSuccessTextID"
        />
      </View>
      <Button
        text={strings('reset_password_success_button_text')}
        style={styles.button}
        onPress={moveOn}
        testID="forgetPasswordCompletedButtonID"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLOR_WHITE },
  message: { flex: 1, justifyContent: 'center', paddingHorizontal: normalize(28) },
  button: { marginBottom: TOP_UP_BUTTON_ROOM },
});
