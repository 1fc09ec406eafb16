import { useIsFocused } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { isRTL, strings } from '@/i18n/locale';
import { getShortDate, getShortDays } from '@/services/format/dates';
import type { ScreenProps } from '@/services/navigation';
import { dispatchAction } from '@/services/state/handle';
import { AQUA_BLUE, COLOR_BLACK, COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { APP_WINDOW, normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { Button } from '@/ui/buttons/ButtonV2';
import { useOnMount, useOnFocus } from '@/ui/hooks/timing';
import { LoaderV2 } from '@/ui/loaders/LoaderV2';
import { ModalPage, PAGE_MARGIN } from '@/ui/screens/ModalPage';
import { RefusalSheet } from '../shared/RefusalSheet';
import { slotLabel } from '../shared/slotLabel';
import { clearDeliveryTimeData } from '../state/timeSlots';
import { trackJourneyScreen } from '../state/trackJourneyScreen';
import { SlotChip } from './SlotChip';
import { SlotTrouble } from './SlotTrouble';
import { useReservation } from './useReservation';
import { useSlotChoice, useSlots } from './useSlots';

const { calendarIcon: CalendarIcon } = images.svgImages;

/** A newcomer picks the day and the window of his delivery. */
export function ChooseDeliveryTime({ route }: ScreenProps<'SUGGESTED_DELIVERY'>) {
  const { days, isLoading, trouble } = useSlots(route.params?.storeId);
  const { date, windows, chosen, pickDate, pickSlot } = useSlotChoice(days);
  const { confirm, isBusy, refusalSheet } = useReservation({ ...route.params, screen: 'onboarding' }, chosen);
  const isFocused = useIsFocused();

  useOnMount(() => {
    trackJourneyScreen('custom_delivery_slot');
    return () => void dispatchAction(clearDeliveryTimeData());
  });
  useOnFocus(() => trackJourneyScreen('default_delivery_slot'));

  const half = Math.ceil(windows.length / 2);
  return (
    <ModalPage title={days.length ? strings('delivery_time_slot_msg') : ''} titleId="anotherTimeSlotInfoId">
      {days.length > 0 && (
        <>
          <ScrollView bounces={false} showsVerticalScrollIndicator={false}>
            <Strip label={strings('delivery_date')} labelId="ChooseDeliveryTimeDateTextID">
              {days.map(day => (
                <DateCard key={day.date} date={day.date} isMarked={day.date === date} onPick={pickDate} />
              ))}
            </Strip>
            <Strip label={strings('delivery_time')} labelId="ChooseDeliveryTimeTextID">
              <View style={styles.rows}>
                {[windows.slice(0, half), windows.slice(half)].map((row, index) => (
                  <View key={index} style={styles.row}>
                    {row.map(slot => (
                      <SlotChip
                        key={slot.start + slot.end}
                        label={slotLabel(date, slot)}
                        isMarked={slot === chosen?.slot}
                        onPress={() => pickSlot(slot)}
                        style={[styles.box, styles.chip, slot === chosen?.slot && styles.marked]}
                      />
                    ))}
                  </View>
                ))}
              </View>
            </Strip>
          </ScrollView>
          <View style={styles.foot}>
            <Button
              text={strings('delivery_next')}
              isActive={Boolean(chosen)}
              onPress={confirm}
              style={styles.next}
              testID="confirmTimeSlotButtonId"
            />
          </View>
        </>
      )}
      {trouble && <SlotTrouble reason={trouble} color={COLOR_WHITE} />}
      <RefusalSheet ref={refusalSheet} />
      <LoaderV2 loading={isFocused && (isLoading || isBusy)} />
    </ModalPage>
  );
}

const Strip = ({ label, labelId, children }: { label: string; labelId: string; children: ReactNode }) => (
  <View accessibilityRole="radiogroup" accessibilityLabel={label}>
    <AppText style={styles.label} testID={labelId}>
      {label}
    </AppText>
    <ScrollView
      horizontal
      bounces={false}
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={[styles.row, styles.strip]}
    >
      {children}
    </ScrollView>
  </View>
);

type DateCardProps = { date: string; isMarked: boolean; onPick: (date: string) => void };

const DateCard = ({ date, isMarked, onPick }: DateCardProps) => (
  <AppTouchable
    accessibilityRole="radio"
    aria-checked={isMarked}
    onPress={() => onPick(date)}
    style={[styles.box, styles.card, isMarked && styles.marked]}
  >
    <CalendarIcon width={normalize(22)} height={normalize(22)} />
    <AppText style={styles.day} testID="selectDayId">
      {getShortDays(date)}
    </AppText>
    <AppText style={styles.date} testID="selectDateId">
      {getShortDate(date)}
    </AppText>
  </AppTouchable>
);

const styles = StyleSheet.create({
  label: {
    margin: PAGE_MARGIN,
    marginTop: normalize(28),
    fontFamily: Gilroy.Bold,
    fontSize: normalize(17),
    color: COLOR_WHITE,
  },
  strip: { paddingHorizontal: PAGE_MARGIN },
  rows: { gap: normalize(12) },
  row: { flexDirection: 'row', gap: normalize(10) },
  box: {
    borderWidth: 3,
    borderColor: COLOR_WHITE,
    borderRadius: normalize(10),
    backgroundColor: COLOR_WHITE,
  },
  marked: { borderColor: AQUA_BLUE },
  card: {
    // A longer name of a day or a month widens its card.
    minWidth: Math.max((APP_WINDOW.width - normalize(48)) / 5, normalize(65)),
    minHeight: normalize(85),
    alignItems: 'center',
    justifyContent: 'center',
    gap: 3,
    padding: 4,
  },
  day: { fontFamily: Gilroy.Bold, fontSize: normalize(14), color: COLOR_BLACK },
  date: { fontFamily: Gilroy.Medium, fontSize: normalize(13), color: COLOR_BLACK, textAlign: 'center' },
  // A third column shows at the edge, so that the strip is seen to go on.
  chip: { width: normalize(isRTL() ? 156 : 140), minHeight: normalize(48) },
  foot: { paddingBottom: normalize(24) },
  next: { backgroundColor: AQUA_BLUE },
});
