import { type RefObject, useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { Place } from '@/services/maps/places';
import { settings } from '@/services/settings';
import { BORDER_COLOR, COLOR_BLACK, COLOR_TEXT, SEARCH_BACKDROP_COLOR, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { CodeTextInput } from '@/ui/inputs/CodeTextInput';
import { usePlaceSearch } from '@/ui/map/usePlaceSearch';
import { screenHeight } from '@/ui/screenHeight';
import { SheetLink } from '@/ui/sheets/parts';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { TypingSheet } from './TypingSheet';

type Props = { ref: RefObject<SheetHandle | null>; onPick: (place: Place) => void };

export function PlaceSearchSheet({ ref, onPick }: Props) {
  const [text, setText] = useState('');
  const close = () => ref.current?.close();
  const take = (place: Place) => {
    onPick(place);
    close();
  };
  return (
    <TypingSheet
      ref={ref}
      name={strings('contacts_bottom_sheet_search_placeholder')}
      height={screenHeight() / 2}
      backdrop={SEARCH_BACKDROP_COLOR}
      closeOnDragDown
    >
      <Search text={text} onChangeText={setText} onPick={take} onCancel={close} />
    </TypingSheet>
  );
}

type SearchProps = Pick<Props, 'onPick'> & {
  text: string;
  onChangeText: (text: string) => void;
  onCancel: () => void;
};

// The search goes with the sheet, so that a pick answered after "Cancel" moves nothing.
function Search({ text, onChangeText, onPick, onCancel }: SearchProps) {
  const { suggestions, isBusy, pick } = usePlaceSearch(text, onPick);
  return (
    <>
      <View style={styles.row}>
        <CodeTextInput
          autoFocus
          returnKeyType="search"
          accessibilityLabel={strings('contacts_bottom_sheet_search_placeholder')}
          value={text}
          onChangeText={onChangeText}
          textStyle={styles.input}
          testId="searchLocationTxtId"
        />
        <SheetLink
          text={strings('deliver_detail_cancel')}
          onPress={onCancel}
          testID="searchLocationCancelId"
        />
      </View>
      <ScrollView keyboardShouldPersistTaps="handled" showsVerticalScrollIndicator={false}>
        {suggestions.map(suggestion => {
          const [name, ...around] = suggestion.description.split(',');
          return (
            <AppTouchable
              key={suggestion.place_id}
              onPress={() => pick(suggestion)}
              style={styles.suggestion}
            >
              <AppText style={styles.name} testID="searchResultListId">
                {name}
              </AppText>
              <AppText style={styles.around} testID="searchResultListId">
                {around.join(',').trim()}
              </AppText>
            </AppTouchable>
          );
        })}
        {suggestions.length > 0 && <AppText style={styles.credit}>{settings.maps.placesCredit}</AppText>}
        {isBusy && <ActivityIndicator color={VIOLET_COLOR} style={styles.wait} />}
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: normalize(14) },
  input: {
    flex: 1,
    minWidth: 0,
    borderRadius: normalize(8),
    fontFamily: Gilroy.Medium,
    fontSize: normalize(15),
  },
  suggestion: { paddingVertical: normalize(12), borderBottomWidth: 1, borderBottomColor: BORDER_COLOR },
  name: { fontFamily: Gilroy.Bold, fontSize: normalize(16), color: COLOR_BLACK },
  around: { fontFamily: Gilroy.Regular, fontSize: normalize(14), color: COLOR_TEXT },
  credit: { alignSelf: 'flex-end', marginVertical: normalize(8), fontSize: normalize(12), color: COLOR_TEXT },
  wait: { marginVertical: normalize(16) },
});
