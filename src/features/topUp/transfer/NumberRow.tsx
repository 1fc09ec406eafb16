import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { Contact } from '@/services/device/contacts';
import { localDigits } from '@/services/format/phoneNumbers';
import { COLOR_BLACK, COLOR_WHITE, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { TextInputField } from '@/ui/inputs/TextInputField';
import { groupDigits, matchInputWithContacts, MOST_DIGITS, type Receiver } from './receivers';

type Props = {
  receiver: Receiver;
  contacts: Contact[];
  isEnabled: boolean;
  onChange: (receiver: Receiver) => void;
  onAdd: () => void;
};

/** The receiver's number, or his name once he is known, and the control that picks or removes him. */
export function NumberRow({ receiver, contacts, isEnabled, onChange, onAdd }: Props) {
  const [hasFocus, setHasFocus] = useState(false);
  const Icon = receiver ? images.svgImages.removeIcon : images.svgImages.addIcon;
  const name = strings('transfer_screen_input_number_placeholder');

  const handleInput = (text: string) => {
    const digits = localDigits(text);
    if (digits === undefined || digits.length > MOST_DIGITS) return;
    onChange(matchInputWithContacts(digits, contacts) ?? digits);
  };

  return (
    <View style={styles.row}>
      {typeof receiver === 'string' ? (
        <TextInputField
          key="typed"
          value={hasFocus ? receiver : groupDigits(receiver)}
          placeholder={name}
          accessibilityLabel={name}
          keyboardType="phone-pad"
          returnKeyType="done"
          editable={isEnabled}
          onChangeText={handleInput}
          onFocusHandler={() => setHasFocus(true)}
          onBlur={() => setHasFocus(false)}
          textStyle={styles.field}
          testId="TransferNumberInputPlchldrID"
        />
      ) : (
        <TextInputField
          key="chosen"
          value={receiver.displayName}
          accessibilityLabel={name}
          editable={false}
          textStyle={styles.field}
          testId="TransferNumberInputTextID"
        />
      )}
      <AppTouchable
        style={styles.control}
        disabled={!isEnabled}
        onPress={receiver ? () => onChange('') : onAdd}
        testID="TransferRemiveButtonID"
      >
        <Icon width={normalize(18)} height={normalize(18)} />
        <AppText style={styles.controlText} testID="TransferRemoveButtonTextID">
          {strings(receiver ? 'transfer_remove_button' : 'transfer_add_button')}
        </AppText>
      </AppTouchable>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: normalize(10),
    paddingStart: normalize(16),
    borderRadius: normalize(14),
    backgroundColor: COLOR_WHITE,
  },
  field: {
    fontFamily: Gilroy.Medium,
    flex: 1,
    minWidth: 0,
    height: normalize(48),
    borderBottomWidth: 0,
    color: COLOR_BLACK,
  },
  control: { flexDirection: 'row', alignItems: 'center', gap: normalize(6), padding: normalize(14) },
  controlText: { fontFamily: Gilroy.Semibold, fontSize: normalize(14), color: VIOLET_COLOR },
});
