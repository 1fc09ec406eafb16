import { useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { BLUE_COLOR, COLOR_GREYISH } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '../AppText';
import { AppTouchable } from '../AppTouchable';
import { Sheet, type SheetHandle } from '../sheets/Sheet';
import { useJoinedRef } from '../useJoinedRef';
import { DateInput, SHEET_HEIGHT } from './DateInput';
import { limitsOf, noonOf, withinLimits } from './days';
import type { DatePickerProps } from './types';

/** Asks for a date. It opens at `date` the first time, and then at the date that it last showed. */
export function DatePickerBottomSheet({
  ref,
  date,
  onDateChange,
  countsEachTurn,
  ...given
}: DatePickerProps) {
  const sheet = useRef<SheetHandle>(null);
  const joinedRef = useJoinedRef(handle => (sheet.current = handle), ref);
  const [pending, setPending] = useState(() => noonOf(date ?? new Date()));
  const [isRefused, setIsRefused] = useState(false);
  const limits = limitsOf(given);
  const value = withinLimits(pending, limits);

  const change = (picked?: Date) => {
    setIsRefused(!picked);
    if (picked) setPending(picked);
    if (picked && countsEachTurn) onDateChange(undefined, picked);
  };
  const close = () => sheet.current?.close();
  const confirm = () => {
    if (isRefused) return;
    onDateChange(undefined, value);
    close();
  };

  return (
    <Sheet
      ref={joinedRef}
      name={strings('date_picker_title')}
      height={SHEET_HEIGHT}
      openDuration={250}
      customStyles={look}
      onOpen={Keyboard.dismiss}
      onClose={() => setIsRefused(false)}
    >
      <View style={styles.buttons}>
        <AppTouchable testID="datePickerDone" style={styles.button} disabled={isRefused} onPress={confirm}>
          <AppText style={[styles.text, isRefused && styles.off]}>{strings('calender_done')}</AppText>
        </AppTouchable>
        <AppTouchable testID="datePickerCancel" style={styles.button} onPress={close}>
          <AppText style={styles.text}>{strings('calender_cancel')}</AppText>
        </AppTouchable>
      </View>
      <DateInput {...limits} value={value} onChange={change} onSubmit={confirm} />
    </Sheet>
  );
}

const look = StyleSheet.create({
  wrapper: { backgroundColor: 'transparent' },
  container: { borderTopLeftRadius: 20, borderTopRightRadius: 20, boxShadow: '0 -2px 12px #00000026' },
});

const styles = StyleSheet.create({
  buttons: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    borderBottomWidth: 2,
    borderBottomColor: '#cdcdcd50',
  },
  button: { height: 48, justifyContent: 'center', paddingHorizontal: normalize(20) },
  text: { fontFamily: Gilroy.Semibold, fontSize: normalize(16), color: BLUE_COLOR },
  off: { color: COLOR_GREYISH },
});
