import { ScrollView, StyleSheet, View } from 'react-native';
import { trackJourneyScreen } from '@/features/delivery/state/trackJourneyScreen';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import type { ScreenProps } from '@/services/navigation';
import { INPUT_KIVO_OTP_VALIDATOR } from '@/services/routes';
import { COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/ButtonV2';
import { useOnMount } from '@/ui/hooks/timing';
import { ModalPage, PAGE_MARGIN } from '@/ui/screens/ModalPage';

const POINTS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const;

/** Who may move a number, and what comes along with it. */
export function Agreement({ navigation, route }: ScreenProps<'INPUT_KIVO_AGREEMENT'>) {
  useOnMount(() => trackJourneyScreen('kivomnp_disclaimer'));

  const accept = () => {
    // The code screen takes this one's place, unless it lies beneath already, after a new code was asked for.
    navigation.popTo(INPUT_KIVO_OTP_VALIDATOR, { msisdn: route.params.msisdn });
    trackEvent(strings('event_kivo_mnp_disclaimer_accepted'));
  };

  return (
    <ModalPage title={strings('input_kivo_number_agreement_heading')}>
      <ScrollView bounces={false} showsVerticalScrollIndicator={false} contentContainerStyle={styles.list}>
        {POINTS.map(point => (
          <View key={point} style={styles.point}>
            <View style={styles.dot} />
            <AppText style={styles.text}>
              {strings(`input_kivo_number_agreement_instruction${point}`)}
            </AppText>
          </View>
        ))}
      </ScrollView>
      <View style={styles.foot}>
        <Button
          text={strings('input_kivo_number_next_button')}
          style={styles.button}
          onPress={accept}
          testID="kivoAgreementNextId"
        />
      </View>
    </ModalPage>
  );
}

const LINE_HEIGHT = normalize(22);

const styles = StyleSheet.create({
  list: { gap: normalize(12), paddingHorizontal: PAGE_MARGIN },
  point: { flexDirection: 'row', gap: normalize(10) },
  dot: { width: 6, height: 6, marginTop: LINE_HEIGHT / 2 - 3, borderRadius: 3, backgroundColor: COLOR_WHITE },
  text: {
    flex: 1,
    fontFamily: Gilroy.Medium,
    fontSize: normalize(15),
    lineHeight: LINE_HEIGHT,
    color: COLOR_WHITE,
    textAlign: 'left',
  },
  foot: { paddingHorizontal: PAGE_MARGIN, paddingBottom: PAGE_MARGIN },
  button: { width: '100%' },
});
