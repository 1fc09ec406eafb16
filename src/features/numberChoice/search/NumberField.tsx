import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { BLACK_COLOR18_V2, COLOR_NEW_BLACK, COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { digitsOf } from '@/ui/inputs/cleaning';
import { LeftToRight } from '@/ui/LeftToRight';
import { NumberSearchInput } from './NumberSearchInput';
import { SEARCH_LENGTH } from './useNumberSearch';

const NO_BREAK_SPACE = '\u00a0';

const inGroupsOfThree = (digits: string) => digits.match(/.{1,3}/g)?.join(NO_BREAK_SPACE) ?? '';

type Props = { pattern: string; onChange: (digits: string) => void; onSubmit: () => void };

/** The end of a number, behind the start that all of them share. */
export function NumberField({ pattern, onChange, onSubmit }: Props) {
  const [isFocused, setIsFocused] = useState(false);

  return (
    <LeftToRight style={styles.box}>
      <AppText style={styles.prefix} testID="checkDigitsID">
        78 xx
      </AppText>
      <View style={styles.divider} />
      <View style={styles.place}>
        <NumberSearchInput
          value={isFocused ? pattern : inGroupsOfThree(pattern)}
          // The limit counts digits: a pasted text may hold blanks.
          onChangeText={text => onChange(digitsOf(text).slice(0, SEARCH_LENGTH))}
          onSubmitEditing={onSubmit}
          onFocus={() => setIsFocused(true)}
          onBlur={() => setIsFocused(false)}
          keyboardType="number-pad"
          contextMenuHidden
          accessibilityLabel={strings('search_for_a_number')}
          placeholder={strings('onboarding_select_msisdn_my_own_number_search_text')}
          placeholderTextColor={BLACK_COLOR18_V2}
          textStyle={styles.field}
          testId="enterNumberId"
        />
      </View>
    </LeftToRight>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 52,
    marginTop: 12,
    borderRadius: 10,
    backgroundColor: COLOR_WHITE,
  },
  prefix: {
    flex: 1,
    fontFamily: Gilroy.Bold,
    fontSize: normalize(18),
    color: COLOR_NEW_BLACK,
    textAlign: 'center',
  },
  divider: { width: 1, height: 28, backgroundColor: BLACK_COLOR18_V2 },
  place: { width: '70%', paddingHorizontal: 12 },
  field: {
    borderBottomWidth: 0,
    fontFamily: Gilroy.Bold,
    fontSize: normalize(18),
    color: COLOR_NEW_BLACK,
    textAlign: 'center',
  },
});
