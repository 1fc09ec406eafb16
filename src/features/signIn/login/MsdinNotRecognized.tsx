import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { getTimeDifferenceInMinutes } from '@/services/format/dates';
import { formate } from '@/services/format/formate';
import type { ScreenProps } from '@/services/navigation';
import { AppStorage } from '@/services/storage/AppStorage';
import { COLOR_MSDIN_NOT_REC_BUTTON, COLOR_MSDIN_NOT_REC_MSG, COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { useOnMount } from '@/ui/hooks/timing';

declare module '@/services/navigation' {
  interface RouteParams {
    MSISDN_NOT_RECOGNIZED: { error: { lastFailure?: number } };
  }
}

/** Tells for how long no sign-in is possible. */
export function MsdinNotRecognized({ navigation, route }: ScreenProps<'MSISDN_NOT_RECOGNIZED'>) {
  const [lastFailure, setLastFailure] = useState(route.params?.error?.lastFailure ?? 0);

  useOnMount(() => {
    AppStorage.getLoginFailureTime().then(
      stored => Number(stored) > 0 && setLastFailure(Number(stored)),
      () => {},
    );
  });
  const dismissClick = () => navigation.goBack();

  return (
    <View style={styles.page}>
      <FocusAwareStatusBar backgroundColor={COLOR_WHITE} />
      <View style={styles.texts}>
        <AppText style={styles.title}>{strings('msdin_not_recognized_something_went_wrong')}</AppText>
        <AppText style={styles.message}>
          {formate(strings('msdin_not_recognized_message'), getTimeDifferenceInMinutes(lastFailure))}
        </AppText>
      </View>
      <Button
        text={strings('msdin_not_recognized_dismiss')}
        isShadow={false}
        style={styles.button}
        onPress={dismissClick}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: normalize(24), backgroundColor: COLOR_WHITE },
  texts: { flex: 1, justifyContent: 'center', gap: normalize(20) },
  title: { fontFamily: Gilroy.Bold, fontSize: normalize(32), textAlign: 'center' },
  message: {
    fontFamily: Gilroy.Regular,
    fontSize: normalize(16),
    color: COLOR_MSDIN_NOT_REC_MSG,
    textAlign: 'center',
  },
  button: { marginBottom: normalize(32), borderRadius: 10, backgroundColor: COLOR_MSDIN_NOT_REC_BUTTON },
});
