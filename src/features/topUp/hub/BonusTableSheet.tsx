import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { BORDER_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { screenHeight } from '@/ui/screenHeight';
import { SheetTitle } from '@/ui/sheets/parts';
import { Sheet, type SheetHandle } from '@/ui/sheets/Sheet';

const ROWS: [name: TextKey, ...amounts: string[]][] = [
  ['top_up_bonus_table_channel', '0-4k', '5-10k', '11-15k'],
  ['top_up_bonus_credit_text', '500', '800', '1000'],
  ['top_up_from_home_screen_option2', '300', '600', '800'],
  ['top_up_from_home_screen_option3', '250', '500', '750'],
];

/** A fixed table of bonuses, which takes nothing from the catalogue. */
export function BonusTableSheet({ ref }: { ref?: Ref<SheetHandle> }) {
  const title = strings('top_up_bonus_table_head');
  return (
    <Sheet
      ref={ref}
      name={title}
      height={screenHeight() * 0.6}
      openDuration={250}
      animationType="slide"
      closeOnDragDown
    >
      <SheetTitle style={styles.title}>{title}</SheetTitle>
      {ROWS.map(([name, ...amounts], row) => (
        <View key={name} style={styles.row}>
          {[strings(name), ...amounts.map(amount => `${amount} IQD`)].map(cell => (
            <AppText key={cell} style={[styles.cell, row === 0 && styles.head]}>
              {cell}
            </AppText>
          ))}
        </View>
      ))}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  title: { marginVertical: normalize(16) },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: normalize(16),
    paddingVertical: normalize(16),
    borderBottomWidth: 1,
    borderBottomColor: BORDER_COLOR,
  },
  cell: { fontFamily: Gilroy.Medium, flex: 1, fontSize: normalize(13), textAlign: 'center' },
  head: { fontFamily: Gilroy.Bold },
});
