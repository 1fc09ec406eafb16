import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { convertDateToLocalChooseScreen, dateLibrary } from '@/services/format/dates';
import type { ScreenProps } from '@/services/navigation';
import * as colors from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { Button } from '@/ui/buttons/Button';
import { DatePickerBottomSheet } from '@/ui/DatePickerBottomSheet';
import { useOnMount } from '@/ui/hooks/timing';
import { Loader } from '@/ui/loaders/Loader';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { RefusalSheet } from '../shared/RefusalSheet';
import { slotLabel } from '../shared/slotLabel';
import type { SlotDay } from '../state/records';
import { trackJourneyScreen } from '../state/trackJourneyScreen';
import { SlotChip } from './SlotChip';
import { SlotNote, SlotPage, slotTitle } from './SlotPage';
import { SlotTrouble } from './SlotTrouble';
import { useReservation } from './useReservation';
import { useSlotChoice, useSlots } from './useSlots';

const { calendarIcon: CalendarIcon } = images.svgImages;

/** A subscriber picks another window out of the list that the suggestion came from. */
export function ChooseAnotherTime({ route: { params = {} } }: ScreenProps<'CHOOSE_DELIVERY'>) {
  const { days, trouble } = useSlots();
  const { date, windows, chosen, pickDate, pickSlot } = useSlotChoice(days);
  const [isMissed, setIsMissed] = useState(false);
  const { confirm, isBusy, refusalSheet } = useReservation({ ...params, screen: 'another' }, chosen, () =>
    setIsMissed(true),
  );
  useOnMount(() => trackJourneyScreen('custom_delivery_slot'));

  return (
    <SlotPage isInAppp={params.isInAppp}>
      {days.length > 0 && (
        <>
          <AppText accessibilityRole="header" style={slotTitle} testID="anotherTimeSlotInfoId">
            {strings('delivery_time_slot_msg')}
          </AppText>
          <AppText style={styles.label} testID="ChooseDeliveryTimeDateTextID">
            {strings('delivery_date')}
          </AppText>
          <DateField date={date} days={days} onPick={pickDate} />
          <AppText style={styles.label} testID="ChooseDeliveryTimeTextID">
            {strings('delivery_time')}
          </AppText>
          <View
            accessibilityRole="radiogroup"
            accessibilityLabel={strings('delivery_time')}
            style={styles.chips}
          >
            {windows.map(slot => {
              const isMarked = slot === chosen?.slot;
              return (
                <SlotChip
                  key={slot.start + slot.end}
                  label={slotLabel(date, slot)}
                  isMarked={isMarked}
                  onPress={() => pickSlot(isMarked ? undefined : slot)}
                  style={[styles.chip, isMarked && styles.marked]}
                  textStyle={isMarked && styles.markedText}
                />
              );
            })}
          </View>
          {isMissed && !chosen && (
            <AppText accessibilityRole="alert" style={styles.error}>
              {strings('time_slot_error_msg')}
            </AppText>
          )}
          <SlotNote isInAppp={params.isInAppp} gap={normalize(windows.length < 6 ? 100 : 50)} />
          <Button text={strings('delivery_next')} onPress={confirm} testID="confirmTimeSlotButtonId" />
        </>
      )}
      {trouble && <SlotTrouble reason={trouble} color={colors.COLOR_BLACK} />}
      <RefusalSheet ref={refusalSheet} />
      <Loader loading={isBusy} />
    </SlotPage>
  );
}

// The date library reads a plain day as local midnight; `new Date` would take it for UTC.
const toDate = (day: string) => dateLibrary(day).toDate();

function DateField({
  date,
  days,
  onPick,
}: {
  date: string;
  days: SlotDay[];
  onPick: (date: string) => void;
}) {
  const picker = useRef<SheetHandle>(null);
  return (
    <>
      <AppTouchable onPress={() => picker.current?.open()} style={styles.field} testID="selectDateId">
        <AppText style={styles.date}>{convertDateToLocalChooseScreen(date)}</AppText>
        <CalendarIcon width={normalize(22)} height={normalize(22)} />
      </AppTouchable>
      <DatePickerBottomSheet
        ref={picker}
        date={toDate(date)}
        minimumDate={toDate(days[0].date)}
        maximumDate={toDate(days[days.length - 1].date)}
        onDateChange={(_, picked) => onPick(dateLibrary(picked).format('YYYY-MM-DD'))}
      />
    </>
  );
}

const styles = StyleSheet.create({
  label: { ...slotTitle, marginTop: normalize(28), marginBottom: normalize(12), fontSize: normalize(16) },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    height: normalize(45),
    paddingHorizontal: normalize(14),
    borderWidth: 1,
    borderColor: colors.BOX_BORDER_COLOR,
    borderRadius: normalize(8),
    backgroundColor: colors.COLOR_WHITE,
  },
  date: { flex: 1, fontFamily: Gilroy.Medium, fontSize: normalize(16), color: colors.COLOR_BLACK },
  chips: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: normalize(12) },
  chip: {
    width: normalize(150),
    minHeight: normalize(40),
    borderRadius: normalize(22),
    backgroundColor: colors.PRICE_SMS_BG_COLOR,
  },
  marked: { backgroundColor: colors.VIOLET_COLOR },
  markedText: { color: colors.COLOR_WHITE },
  error: { marginTop: normalize(12), fontFamily: Gilroy.Medium, color: colors.COLOR_WARNING_RED },
});
