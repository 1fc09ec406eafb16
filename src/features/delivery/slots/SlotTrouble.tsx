import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { useAppNavigation } from '@/services/navigation';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { FilledBorderButton } from '@/ui/buttons/FilledBorderButton';

/** Stands in the place of the slots when there are none to choose from. */
export function SlotTrouble({ reason, color }: { reason: TextKey; color: string }) {
  const navigation = useAppNavigation();
  return (
    <View style={styles.block}>
      <AppText accessibilityRole="alert" style={[styles.text, { color }]} testID="errorTextId">
        {strings(reason)}
      </AppText>
      <FilledBorderButton title={strings('ok')} onTap={navigation.goBack} testId="oktestId" />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { flexGrow: 1, justifyContent: 'center', gap: normalize(30), padding: normalize(20) },
  text: { fontFamily: Gilroy.Semibold, fontSize: normalize(18), textAlign: 'center' },
});
