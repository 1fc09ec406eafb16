import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { VIOLET_COLOR_V2, VIOLET_TEXT_COLOR_V2 } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '../AppText';
import { AppTouchable } from '../AppTouchable';
import { Spacer } from '../Spacer';

type Props = {
  name?: string;
  address?: string;
  /** A customer who has ordered before keeps the delivery method. */
  orderListSizeCheckout?: number;
  onChangeDeliveryMethodClicked?: () => void;
};

const StoreIcon = images.svgImages.StoreViolet;

/** The store in which the SIM waits, in the checkout summary. */
export const StoreDetailCheckoutView = ({
  name = '',
  address = '',
  orderListSizeCheckout,
  onChangeDeliveryMethodClicked,
}: Props) => (
  <View style={styles.box}>
    <View style={styles.row}>
      <StoreIcon />
      <AppText style={styles.name} testID="checkoutStoreNameTxtMsg">
        {name}
      </AppText>
    </View>
    <AppText style={styles.text} testID="checkoutStoreAddrId">
      {address}
    </AppText>
    {!orderListSizeCheckout && (
      <AppTouchable
        hitSlop={8}
        style={styles.link}
        onPress={onChangeDeliveryMethodClicked}
        testID="changeDeliveryMethod"
      >
        <AppText style={styles.linkText}>{strings('change_delivery_method')}</AppText>
      </AppTouchable>
    )}
    <Spacer size={10} />
    <View style={styles.note}>
      <AppText style={styles.noteText} testID="checkoutStoreSIMPickupInfo">
        {strings('chckout_store_pick_note')}
      </AppText>
    </View>
  </View>
);

const styles = StyleSheet.create({
  box: { paddingTop: normalize(12), borderRadius: normalize(10), backgroundColor: '#FFFFFF' },
  row: { flexDirection: 'row', alignItems: 'center', marginHorizontal: normalize(12) },
  name: {
    flexShrink: 1,
    marginStart: normalize(8),
    fontFamily: Gilroy.Bold,
    fontSize: normalize(16),
    color: VIOLET_COLOR_V2,
  },
  text: {
    marginHorizontal: normalize(12),
    fontFamily: Gilroy.Medium,
    fontSize: normalize(12),
    color: VIOLET_COLOR_V2,
  },
  link: { alignSelf: 'flex-start', marginHorizontal: normalize(12) },
  linkText: {
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(13),
    color: VIOLET_TEXT_COLOR_V2,
    textDecorationLine: 'underline',
  },
  note: {
    paddingVertical: normalize(8),
    paddingHorizontal: normalize(12),
    borderBottomStartRadius: 10,
    borderBottomEndRadius: 10,
    backgroundColor: '#EEE8FA',
  },
  noteText: { fontFamily: Gilroy.Medium, fontSize: normalize(12), color: VIOLET_COLOR_V2 },
});
