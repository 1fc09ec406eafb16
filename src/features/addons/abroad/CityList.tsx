import { memo, useCallback, useDeferredValue, useMemo, useRef, useState } from 'react';
import { FlatList, Keyboard, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { ROAM_ADDON } from '@/services/constants/products';
import { setTestIdParams } from '@/services/format/testIds';
import type { ScreenProps } from '@/services/navigation';
import { ROAMING_DETAILS } from '@/services/routes';
import { useAppSelector } from '@/services/state/appState';
import { COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { extraImages } from '@/theme/images';
import { normalize, TOP_UP_BUTTON_ROOM } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { GenericEmptyListComponent } from '@/ui/GenericEmptyListComponent';
import { useOnChange } from '@/ui/hooks/timing';
import { useLoad } from '@/ui/hooks/useRequest';
import { TextInputField } from '@/ui/inputs/TextInputField';
import { Loader } from '@/ui/loaders/Loader';
import { GenericErrorRetryView } from '@/ui/screens/Notice';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { AddonPage } from '../list/AddonPage';
import { ForwardChevron } from '../list/ForwardChevron';
import {
  getOffersOfZone,
  readZones,
  searchCountries,
  selectCountries,
  type ZoneCountry,
} from '../state/zones';
import { NoAddonSheet } from './NoAddonSheet';
import { Flag, ABROAD_MARGIN, PageTitle, ZoneChip } from './parts';

const ROW_HEIGHT = Math.round(normalize(60));
const ROW_GAP = 8;

const getTitle = (isRoaming: boolean, isEligibleCountries: boolean) =>
  isEligibleCountries
    ? strings(`addon_selection_eligible_countries_${isRoaming ? 'roaming' : 'international'}_page_title`)
    : strings(isRoaming ? 'roaming_text' : 'country_list_international');

/** Asks for the country that an add-on for abroad is wanted for. */
export function CityList({ navigation, route }: ScreenProps<'ADD_ON_COUNTRY_LIST'>) {
  const { data, type, isEligibleCountries = false, isFromInApp = false } = route.params;
  const countries = useAppSelector(state => selectCountries(state, type));
  const [typed, setTyped] = useState('');
  const [uncovered, setUncovered] = useState<ZoneCountry>();
  const noAddonSheet = useRef<SheetHandle>(null);

  // The list follows the typing, and never holds it up.
  const wanted = useDeferredValue(typed);
  const shown = useMemo(() => countries && searchCountries(countries, wanted), [countries, wanted]);

  const addingAddOn = useCallback(
    (country: ZoneCountry) => {
      if (!data.length) return;
      Keyboard.dismiss();
      if (getOffersOfZone(country.zone, type, data).length) {
        return navigation.navigate(ROAMING_DETAILS, { data, type, country, isFromInApp });
      }
      setUncovered(country);
      noAddonSheet.current?.open();
    },
    [data, type, isFromInApp, navigation],
  );

  const SearchIcon = extraImages.search;
  return (
    <AddonPage isFromInApp={isFromInApp}>
      <PageTitle text={getTitle(type === ROAM_ADDON, isEligibleCountries)} testID="cityListHeadingTextId" />
      <View style={styles.search}>
        <SearchIcon width={normalize(20)} height={normalize(20)} />
        <TextInputField
          value={typed}
          onChangeText={setTyped}
          placeholder={strings('search_country_placeholder')}
          accessibilityLabel={strings('search_country_placeholder')}
          returnKeyType="search"
          textStyle={styles.field}
          testId="cityListSearchCountryPlaceholderID"
        />
      </View>
      {shown ? <Countries countries={shown} onPick={addingAddOn} /> : <MissingCountries />}
      <NoAddonSheet sheet={noAddonSheet} country={uncovered} isFromInApp={isFromInApp} />
    </AddonPage>
  );
}

/** The page before could not load them. */
function MissingCountries() {
  const { isBusy, reload } = useLoad(readZones, { onError: () => {} });
  return isBusy ? <Loader loading /> : <GenericErrorRetryView onRetry={reload} />;
}

type Picking = { onPick: (country: ZoneCountry) => void };

const getItemLayout = (_: unknown, index: number) => {
  const length = ROW_HEIGHT + ROW_GAP;
  return { index, length, offset: index * length };
};

const Countries = memo(function Countries({ countries, onPick }: Picking & { countries: ZoneCountry[] }) {
  const list = useRef<FlatList>(null);
  useOnChange(countries, () => list.current?.scrollToOffset({ offset: 0, animated: false }));
  return (
    <FlatList
      ref={list}
      data={countries}
      keyExtractor={({ countryCode, zone }) => `${countryCode} ${zone}`}
      renderItem={({ item }) => <Row country={item} onPick={onPick} />}
      getItemLayout={getItemLayout}
      windowSize={7}
      contentContainerStyle={styles.list}
      ListEmptyComponent={<GenericEmptyListComponent message={strings('not_found')} />}
      bounces={false}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      automaticallyAdjustKeyboardInsets
    />
  );
});

const Row = memo(function Row({ country, onPick }: Picking & { country: ZoneCountry }) {
  return (
    <AppTouchable
      {...setTestIdParams('cityListDisplayTextID')}
      onPress={() => onPick(country)}
      style={styles.row}
    >
      <Flag code={country.countryCode} size={40} />
      <AppText style={styles.name} numberOfLines={2} testID="cityListItemNameTextId">
        {country.name}
      </AppText>
      <ZoneChip text={country.zone} testID="cityListItemZoneTextId" />
      <ForwardChevron />
    </AppTouchable>
  );
});

const box = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: 10,
  marginHorizontal: ABROAD_MARGIN,
  paddingHorizontal: 12,
  backgroundColor: COLOR_WHITE,
} as const;

const styles = StyleSheet.create({
  search: { ...box, marginBottom: normalize(14), borderRadius: normalize(23) },
  field: { flex: 1, borderBottomWidth: 0, fontFamily: Gilroy.Medium },
  list: { paddingBottom: TOP_UP_BUTTON_ROOM },
  row: { ...box, height: ROW_HEIGHT, marginBottom: ROW_GAP, borderRadius: 13 },
  name: { flex: 1, fontFamily: Gilroy.Semibold, fontSize: normalize(16) },
});
