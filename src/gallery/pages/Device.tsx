import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { chooseContact } from '@/services/device/contacts';
import { images } from '@/theme/images';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { button as Button } from '@/ui/buttons/OnboardingButton';
import { DatePickerBottomSheet } from '@/ui/DatePickerBottomSheet';
import { Scanner } from '@/ui/Scanner';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { SwipedRow } from '@/ui/SwipedRow';
import { WebPage } from '@/ui/WebPage';
import { report, reports } from '../events';
import { Sample, Samples } from '../Sample';

const BirthDate = () => {
  const picker = useRef<SheetHandle>(null);
  return (
    <>
      <Button text="Pick a date" testID="pickDate" onPress={() => picker.current?.open()} />
      <DatePickerBottomSheet
        ref={picker}
        maximumDate={new Date(2005, 2, 21)}
        onDateChange={(_, date) => report('date', date.toDateString())}
      />
    </>
  );
};

const Row = () => {
  const { PaymentSettingsDelete } = images.svgImages.paymentSettings;
  return (
    <SwipedRow
      action={<PaymentSettingsDelete />}
      actionLabel={strings('voucher_delete')}
      actionTestID="delete"
      onAction={reports('delete')}
    >
      <AppTouchable testID="row" style={styles.row} onPress={reports('row')}>
        <AppText style={{ textAlign: 'left' }}>{strings('gamification_bottom_sheet_title')}</AppText>
      </AppTouchable>
    </SwipedRow>
  );
};

const pickContact = () =>
  chooseContact(({ contact, selectedPhone }) => report('contact', contact.givenName, selectedPhone.number));

export const Device = () => (
  <Samples>
    <Sample name="DatePickerBottomSheet, up to 21 March 2005">
      <BirthDate />
    </Sample>
    <Sample name="SwipedRow">
      <Row />
    </Sample>
    <Sample name="chooseContact">
      <Button text="Pick a contact" testID="pickContact" onPress={pickContact} />
    </Sample>
  </Samples>
);

/** Pauses at each read, as the screens do while they check a code. */
export const Camera = () => {
  const [isOn, setIsOn] = useState(false);
  const [isPaused, setIsPaused] = useState(false);
  const read = ({ data }: { data: string }) => {
    setIsPaused(true);
    report('read', data);
  };
  const scan = () => {
    setIsOn(true);
    setIsPaused(false);
  };
  return (
    <View style={styles.page}>
      <Sample name="Scanner">
        <Button text="Scan" testID="scan" isActive={!isOn || isPaused} onPress={scan} />
      </Sample>
      {isOn && <Scanner onBarCodeRead={isPaused ? undefined : read} />}
    </View>
  );
};

const catchReturn = (address: string) => {
  const isReturn = address.includes('/redirecturl');
  if (isReturn) report('caught', address);
  return !isReturn;
};

/** A document as a card's issuer sends it. It leads to the address in the gallery's parameter `to`. */
export const Web = () => {
  const to = new URLSearchParams(location.search).get('to') ?? '';
  const html = `<h1>Your bank · مصرفك</h1><a href="${encodeURI(to)}">Confirm</a>`;
  return (
    <View style={styles.page}>
      <WebPage html={html} shouldLoad={catchReturn} />
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1 },
  row: { padding: 24, borderRadius: 10, backgroundColor: 'white' },
});
