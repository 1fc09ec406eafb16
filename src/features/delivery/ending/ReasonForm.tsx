import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { useAppNavigation } from '@/services/navigation';
import { AQUA_BLUE, COLOR_BLACK, COLOR_WHITE, COLOR_YELLOWISH_GREEN } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { TextInputField } from '@/ui/inputs/TextInputField';
import { type Look, TextLink, texts, WideButton } from '../shared/looks';

const OTHER = 'cancel_order_reason_four_message';
const REASONS = [
  'cancel_order_reason_one_message',
  'cancel_order_reason_two_message',
  'cancel_order_reason_three_message',
  OTHER,
] as const;

type Reason = (typeof REASONS)[number];

const getReason = (reason: Reason, note: string) => strings(reason) + (note.trim() ? `. ${note}` : '');

/** Asks why. On violet the note belongs to the last reason. */
export function ReasonForm({ look, onSend }: { look: Look; onSend: (note: string) => void }) {
  const navigation = useAppNavigation();
  const [chosen, setChosen] = useState<Reason>();
  const [note, setNote] = useState('');
  const Stay = look === 'light' ? TextLink : WideButton;
  const dot = { backgroundColor: look === 'light' ? COLOR_YELLOWISH_GREEN : AQUA_BLUE };

  return (
    <>
      <View role="radiogroup" style={styles.reasons}>
        {REASONS.map((reason, index) => (
          <AppTouchable
            key={reason}
            accessibilityRole="radio"
            aria-checked={reason === chosen}
            onPress={() => setChosen(reason)}
            style={styles.reason}
          >
            <View style={[styles.marker, { borderColor: texts[look].text.color }]}>
              {reason === chosen && <View style={[styles.dot, dot]} />}
            </View>
            <AppText style={[texts[look].text, styles.label]} testID={`cancelOrderReaseon${index + 1}`}>
              {strings(reason).trim()}
            </AppText>
          </AppTouchable>
        ))}
        {(look === 'light' || chosen === OTHER) && (
          <TextInputField
            accessibilityLabel={strings('cancel_order_reason_title_message')}
            multiline
            maxLength={500}
            value={note}
            onChangeText={setNote}
            textStyle={styles.note}
            testId="cancelOrderNoteId"
          />
        )}
      </View>
      <Stay
        look={look}
        text={strings('cancel_order_not_cancel_button')}
        onPress={() => navigation.goBack()}
        testID="cancelOrderIDontWantToCancel"
      />
      <TextLink
        look={look}
        text={strings('cancel_order_cancel_button')}
        disabled={!chosen}
        onPress={() => chosen && onSend(getReason(chosen, note))}
        testID="cancelOrderIWantToCancel"
      />
    </>
  );
}

const styles = StyleSheet.create({
  reasons: { flexGrow: 1 },
  reason: { flexDirection: 'row', alignItems: 'center', gap: normalize(12), paddingVertical: normalize(12) },
  marker: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 11,
  },
  dot: { width: 12, height: 12, borderRadius: 6 },
  label: { flex: 1, textAlign: 'left' },
  note: {
    width: '100%',
    height: normalize(120),
    padding: normalize(12),
    borderRadius: normalize(10),
    fontFamily: Gilroy.Medium,
    color: COLOR_BLACK,
    textAlignVertical: 'top',
    backgroundColor: COLOR_WHITE,
  },
});
