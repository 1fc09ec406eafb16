import { Pressable, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { COLOR_WHITE, ITEM_BG_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '../AppText';
import { Button } from '../buttons/ButtonV2';
import { renderStoreTimingsList, type StoreTimings } from './storeTimings';

type StoreData = {
  name?: string;
  address?: string;
  timings?: StoreTimings | null;
  storePhoneNumber?: string;
};

type Props<Store extends StoreData> = {
  storeData?: Store | null;
  /** The caller decides which card is open. */
  expanded?: boolean;
  onExpand?: (store: Store) => void;
  onStoreSelect?: (store: Store) => void;
  selectButtonEnabled?: boolean;
  index?: number;
};

const { StoreNameIcon, forwardArrow: Arrow } = images.svgImages;

/** A store of the pickup list, which opens to its hours, its phone number and the choice. */
export function StoreDetailsView<Store extends StoreData>({
  storeData,
  expanded = false,
  onExpand,
  onStoreSelect,
  selectButtonEnabled = false,
  index,
}: Props<Store>) {
  if (!storeData) return null;
  return (
    <View style={styles.card}>
      <Pressable
        accessibilityRole="button"
        aria-expanded={expanded}
        testID={`dropdownarrowBtnId${index}`}
        style={styles.head}
        onPress={() => onExpand?.(storeData)}
      >
        <View style={styles.place}>
          <View style={styles.row}>
            <StoreNameIcon />
            <AppText style={styles.name} testID="storeNameTxtMsg">
              {storeData.name}
            </AppText>
          </View>
          <AppText style={[styles.text, expanded && styles.underlined]} testID="storeAddrId">
            {storeData.address}
          </AppText>
        </View>
        <View style={styles.circle}>
          <Arrow
            stroke={COLOR_WHITE}
            width={normalize(14)}
            height={normalize(9)}
            style={{ transform: [{ rotate: expanded ? '-180deg' : '0deg' }] }}
          />
        </View>
      </Pressable>
      {expanded && (
        <View style={styles.details}>
          {renderStoreTimingsList(storeData.timings)}
          <Contact phoneNumber={storeData.storePhoneNumber} />
          {selectButtonEnabled && (
            <Button
              text={strings('select_this_store')}
              style={styles.select}
              onPress={() => onStoreSelect?.(storeData)}
              testID="selectStoreBtnId"
            />
          )}
          <View style={styles.row}>
            <AppText style={styles.text}>*</AppText>
            <AppText style={[styles.text, styles.note]} testID="storeInfoId">
              {strings('operating_hours_warn')}
            </AppText>
          </View>
        </View>
      )}
    </View>
  );
}

const Contact = ({ phoneNumber }: { phoneNumber?: string }) => (
  <View style={styles.contact}>
    <AppText style={styles.heading} testID="conatctTxtMsg">
      {strings('contact')}
    </AppText>
    <View style={[styles.row, styles.phone]}>
      <AppText style={[styles.text, styles.underlined]} testID="choosenStoreMsisdnInfoId">
        {strings('phone')}
      </AppText>
      <AppText style={[styles.text, styles.underlined, styles.number]} testID="daysInfoId">
        {phoneNumber}
      </AppText>
    </View>
  </View>
);

const styles = StyleSheet.create({
  card: {
    marginBottom: normalize(16),
    padding: normalize(16),
    borderRadius: normalize(8),
    backgroundColor: ITEM_BG_COLOR,
  },
  head: { flexDirection: 'row', alignItems: 'center' },
  place: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center' },
  name: {
    flexShrink: 1,
    marginStart: normalize(8),
    fontFamily: Gilroy.Bold,
    fontSize: normalize(16),
    color: COLOR_WHITE,
  },
  text: { fontFamily: Gilroy.Medium, fontSize: normalize(12), color: COLOR_WHITE },
  underlined: { textDecorationLine: 'underline' },
  circle: {
    width: normalize(40),
    height: normalize(40),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: normalize(20),
    backgroundColor: '#5500D8',
  },
  details: { marginTop: normalize(16) },
  contact: { marginTop: normalize(16) },
  heading: { fontFamily: Gilroy.Bold, fontSize: normalize(15), color: COLOR_WHITE },
  phone: { marginTop: normalize(8) },
  // An Arabic iPhone may show "+964" as "964+".
  number: { writingDirection: 'ltr' },
  select: { width: '100%', marginBottom: normalize(16) },
  note: { flex: 1, marginStart: 4 },
});
