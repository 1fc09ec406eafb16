import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { setTestIdParams } from '@/services/format/testIds';
import { COLOR_TEXT, COLOR_WHITE, HOME_AUTO_RENEW_BG_COLOR, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { DropdownArrowDownComponent, DropdownArrowUpComponent } from '@/ui/DropdownArrows';
import { screenHeight } from '@/ui/screenHeight';
import type { ZoneCountry } from '../state/zones';
import { Flag, ZoneChip } from './parts';

const SHOWN_WITHOUT_TOGGLE = 6;

// Left to themselves in an Arabic line, the plus signs would go to the wrong end.
const asNumber = (prefix: string) => `\u200e${prefix}\u200e`;

const getExcludedPrefix = ({ excludedPrefix }: ZoneCountry) =>
  excludedPrefix?.length ? strings('intl_addon_excluding') + excludedPrefix.map(asNumber).join(', ') : '';

type Props = { country: ZoneCountry; zoneCountries: ZoneCountry[]; isRoaming: boolean };

/** The picked country, its operators and the other countries of its zone. */
export const ListHeader = memo(function ListHeader({ country, zoneCountries, isRoaming }: Props) {
  const OperatorIcon = images.svgImages.operator;
  return (
    <>
      <View style={styles.card}>
        {/* On a short screen the first offer must show beneath it. */}
        <Flag code={country.countryCode} size={screenHeight() < 700 ? 40 : 100} />
        <AppText style={styles.name} testID="internationalAddonsCountryNameID">
          {country.name}
        </AppText>
        <ZoneChip text={country.zone} testID="internationalAddonsCountryZoneID" />
        {isRoaming && (
          <View style={styles.operators}>
            <View style={styles.line}>
              <OperatorIcon width={normalize(20)} height={normalize(20)} />
              <AppText style={styles.label} testID="internationalAddonsOperatorTextID">
                {strings('roaming_intl_operator_text')}
              </AppText>
            </View>
            <AppText style={styles.text} testID="internationalAddonsOperatorCountryTextID">
              {[...new Set(country.operators ?? [])].join(', ')}
            </AppText>
          </View>
        )}
        <AppText style={styles.label} testID="internationalAddonsRoamingIncludedID">
          {strings('roaming_included_country')}
        </AppText>
        <Zone countries={zoneCountries} note={getExcludedPrefix(country)} />
      </View>
      {isRoaming && (
        <AppText style={styles.text} testID="internationalAddonsRoamOperatorMessageTextID">
          {strings('roam_operator_message')}
        </AppText>
      )}
    </>
  );
});

function Zone({ countries, note }: { countries: ZoneCountry[]; note: string }) {
  const [isExpanded, setIsExpanded] = useState(false);
  const hasToggle = countries.length > SHOWN_WITHOUT_TOGGLE;
  const isCut = hasToggle && !isExpanded;
  const Arrow = isExpanded ? DropdownArrowUpComponent : DropdownArrowDownComponent;
  return (
    <>
      <View style={styles.grid}>
        {(isCut ? countries.slice(0, PER_ROW) : countries).map(({ countryCode, name }) => (
          <View key={countryCode} style={styles.cell}>
            <Flag code={countryCode} size={20} />
            <AppText style={styles.cellName} numberOfLines={3} testID="internationalAddonsItemsNameTextId">
              {name}
            </AppText>
          </View>
        ))}
      </View>
      {!isCut && !!note && (
        <AppText style={styles.text} testID="internationalAddonsExcludePrefixTextID">
          {note}
        </AppText>
      )}
      {hasToggle && (
        <AppTouchable
          {...setTestIdParams('internationAddonsShowMoreID')}
          aria-expanded={isExpanded}
          onPress={() => setIsExpanded(!isExpanded)}
          style={[styles.line, styles.toggle]}
        >
          <AppText
            style={[styles.label, styles.toggleText]}
            testID="internationalAddonsRoamingShowMoreTextID"
          >
            {strings(isExpanded ? 'roaming_show_less' : 'roaming_show_more')}
          </AppText>
          <Arrow color={VIOLET_COLOR} />
        </AppTouchable>
      )}
    </>
  );
}

const PER_ROW = 5;
const CARD_PADDING = normalize(14);

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    gap: normalize(10),
    padding: CARD_PADDING,
    borderRadius: 13,
    backgroundColor: COLOR_WHITE,
  },
  name: { fontFamily: Gilroy.Bold, fontSize: normalize(26), textAlign: 'center' },
  operators: {
    alignSelf: 'stretch',
    alignItems: 'center',
    gap: 4,
    paddingBottom: normalize(12),
    borderBottomWidth: 1,
    borderBottomColor: HOME_AUTO_RENEW_BG_COLOR,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  label: { fontFamily: Gilroy.Semibold, fontSize: normalize(15) },
  text: { fontFamily: Gilroy.Medium, fontSize: normalize(13), color: COLOR_TEXT, textAlign: 'center' },
  // From edge to edge of the card, so that a long word fits its cell on a narrow phone.
  grid: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: 10,
    marginHorizontal: -CARD_PADDING,
  },
  cell: { width: `${100 / PER_ROW}%`, alignItems: 'center', gap: 4 },
  cellName: {
    maxWidth: '100%',
    fontFamily: Gilroy.Medium,
    fontSize: normalize(10),
    color: COLOR_TEXT,
    textAlign: 'center',
  },
  toggle: { paddingVertical: 10, paddingHorizontal: 20 },
  toggleText: { color: VIOLET_COLOR },
});
