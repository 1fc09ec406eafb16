import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { trackJourneyScreen } from '@/features/delivery/state/trackJourneyScreen';
import { strings } from '@/i18n/locale';
import { useAppNavigation } from '@/services/navigation';
import { QELO_CONTRACT } from '@/services/routes';
import { BRIGHT_LIGHT_BLUE_V2, COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { Button } from '@/ui/buttons/ButtonV2';

/** Next takes a press only once the terms are accepted. */
export function TermsFooter({ onNext }: { onNext: () => void }) {
  const navigation = useAppNavigation();
  const [termsAccepted, setTermsAccepted] = useState(false);
  const agreement = strings('checkout_summary_terms1');
  const terms = strings('checkout_summary_terms2');

  const termsCheckHandler = () => setTermsAccepted(!termsAccepted);
  const goToContractPage = () => {
    navigation.navigate(QELO_CONTRACT);
    trackJourneyScreen('contract_view');
  };

  return (
    <View style={styles.footer}>
      <View style={styles.row}>
        <AppTouchable
          style={styles.circle}
          hitSlop={12}
          onPress={termsCheckHandler}
          accessibilityRole="checkbox"
          aria-checked={termsAccepted}
          accessibilityLabel={`${agreement} ${terms}`}
          testID="checkoutSummaryCircleID"
        >
          {termsAccepted && <View style={styles.dot} />}
        </AppTouchable>
        <View style={styles.sentence}>
          <Pressable accessible={false} tabIndex={-1} onPress={termsCheckHandler}>
            <AppText style={styles.text} testID="checkoutSummaryTerm1TextID">
              {agreement}
            </AppText>
          </Pressable>
          <AppTouchable
            onPress={goToContractPage}
            accessibilityRole="link"
            testID="checkoutSummaryTerm2TextID"
          >
            <AppText style={[styles.text, styles.link]}>{terms}</AppText>
          </AppTouchable>
        </View>
      </View>
      <Button text={strings('Next')} isActive={termsAccepted} onPress={onNext} testID="checkoutNextBtnId" />
    </View>
  );
}

const styles = StyleSheet.create({
  footer: { paddingVertical: normalize(16), paddingHorizontal: normalize(20) },
  row: { flexDirection: 'row', alignItems: 'center', gap: normalize(12) },
  circle: {
    width: 25,
    height: 25,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 13,
    backgroundColor: COLOR_WHITE,
  },
  dot: { width: 15, height: 15, borderRadius: 8, backgroundColor: BRIGHT_LIGHT_BLUE_V2 },
  sentence: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: 4 },
  text: { fontFamily: Gilroy.Medium, fontSize: normalize(15), color: COLOR_WHITE },
  link: { fontFamily: Gilroy.Bold, textDecorationLine: 'underline' },
});
