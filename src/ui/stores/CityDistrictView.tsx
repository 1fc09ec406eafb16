import { StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import { COLOR_BLACK, VIOLET_COLOR_V2 } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { DropdownArrowDownComponent, DropdownArrowUpComponent } from '../DropdownArrows';
import { type DropdownItem, DropdownPicker } from '../inputs/DropdownPicker';
import { Spacer } from '../Spacer';

type Change = (item: DropdownItem) => void;

/** A city picker, and a district picker where its change is asked for. A render function, not a component. */
export const CityDistrictView = (
  cityItems: DropdownItem[],
  onCityChange: Change,
  selectedCity: DropdownItem | null | undefined,
  districtItems: DropdownItem[],
  onDistrictChange?: Change,
  selectedDistrict?: DropdownItem | null,
) => (
  <>
    <DropdownPicker
      {...look()}
      testId="cityDropDownListId"
      placeholder={strings('city')}
      items={cityItems}
      value={selectedCity?.value}
      onChangeItem={onCityChange}
    />
    <Spacer size={normalize(20)} />
    {onDistrictChange && (
      <DropdownPicker
        {...look()}
        testId="streetDropDownListId"
        placeholder={strings('district')}
        items={districtItems}
        value={selectedDistrict?.value}
        onChangeItem={onDistrictChange}
      />
    )}
  </>
);

const look = () => ({
  isSearchable: true,
  emptyText: strings('not_found'),
  emptyTextStyle: styles.empty,
  labelStyle: styles.label,
  arrowUp: <DropdownArrowUpComponent size={24} />,
  arrowDown: <DropdownArrowDownComponent size={24} />,
});

const styles = StyleSheet.create({
  label: { fontFamily: Gilroy.Semibold, fontSize: normalize(15), color: VIOLET_COLOR_V2 },
  empty: { fontSize: normalize(16), color: COLOR_BLACK },
});
