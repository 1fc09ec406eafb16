import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { isRTL, strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { arMonths, dateLibrary, enMonths } from '@/services/format/dates';
import { BORDER_COLOR, COLOR_BLACK, COLOR_TEXT_INPUT, COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { DatePickerBottomSheet } from '@/ui/DatePickerBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import type { Names } from '../state/signUpRecord';
import { FormField, accountStyles } from './AccountPage';

type NameField = [name: keyof Names, label: TextKey, testID: string];

const fourNames: NameField[][] = [
  [
    ['name1', 'account_creation_first_name_text', 'acMnpName1Id'],
    ['name2', 'account_creation_second_name_text', 'acMnpName2Id'],
  ],
  [
    ['name3', 'account_creation_third_name_text', 'acMnpName3Id'],
    ['name4', 'account_creation_fourth_name_text', 'acMnpName4Id'],
  ],
];

const twoNames: NameField[][] = [
  [
    ['name1', 'account_creation_first_name_text', 'acName1Id'],
    ['name4', 'account_creation_last_name_text', 'acName4Id'],
  ],
];

const ADULT_AGE = 18;

type Props = {
  names: Names;
  /** Gets the text as it was typed: the screen filters it. */
  onNameChange: (name: keyof Names, text: string) => void;
  tooShort?: (keyof Names)[];
  hasFourNames?: boolean;
  /** The picker of an iPhone starts at the one given first. */
  birthDate?: Date;
  onBirthDateChange: (date: Date) => void;
  dateLabel?: TextKey;
  /** January first. */
  months?: readonly string[];
  countsEachTurn?: boolean;
};

/** The names and the birth date of somebody who moves a number over. */
export function PersonalDetails({
  names,
  onNameChange,
  tooShort = [],
  hasFourNames = true,
  birthDate,
  onBirthDateChange,
  dateLabel = 'account_creation_dob_text',
  months = isRTL() ? arMonths : enMonths,
  countsEachTurn = true,
}: Props) {
  const picker = useRef<SheetHandle>(null);
  const latest = dateLibrary().subtract(ADULT_AGE, 'year').toDate();
  const parts = birthDate
    ? [dateLibrary(birthDate).format('DD'), months[birthDate.getMonth()], String(birthDate.getFullYear())]
    : [strings('account_creation_day'), strings('account_creation_month'), strings('account_creation_year')];

  return (
    <>
      {(hasFourNames ? fourNames : twoNames).map(row => (
        <View key={row[0][0]} style={styles.row}>
          {row.map(([name, label, testID]) => (
            <FormField
              key={name}
              label={strings(label)}
              value={names[name]}
              onChangeText={text => onNameChange(name, text)}
              error={tooShort.includes(name) ? strings('account_creation_name_validation_text') : undefined}
              containerStyle={styles.half}
              inputTestId={testID}
            />
          ))}
        </View>
      ))}
      <View>
        <AppText style={accountStyles.label}>{strings(dateLabel)}</AppText>
        <AppTouchable
          accessibilityLabel={`${strings(dateLabel)} ${parts.join(' ')}`}
          style={styles.date}
          onPress={() => picker.current?.open()}
          testID="AccountCreationDobID"
        >
          {parts.map((part, index) => (
            <View key={index} style={[styles.half, index > 0 && styles.afterBar]}>
              <AppText numberOfLines={1} style={[styles.part, !birthDate && styles.placeholder]}>
                {part}
              </AppText>
            </View>
          ))}
        </AppTouchable>
        <AppText style={accountStyles.note}>{strings('account_creation_age_criteria_text')}</AppText>
        <DatePickerBottomSheet
          ref={picker}
          date={birthDate ?? latest}
          maximumDate={latest}
          countsEachTurn={countsEachTurn}
          onDateChange={(_, date) => onBirthDateChange(date)}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: normalize(14) },
  half: { flex: 1 },
  date: {
    flexDirection: 'row',
    alignItems: 'center',
    height: normalize(45),
    borderWidth: 2,
    borderColor: BORDER_COLOR,
    borderRadius: 5,
    backgroundColor: COLOR_WHITE,
  },
  afterBar: { borderStartWidth: 1, borderColor: BORDER_COLOR },
  part: { fontFamily: Gilroy.Regular, fontSize: normalize(16), color: COLOR_BLACK, textAlign: 'center' },
  placeholder: { color: COLOR_TEXT_INPUT },
});
