import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { DeliveryType } from '@/features/newLine/state/enumerations';
import { strings } from '@/i18n/locale';
import { getDisplayDateForCheckout } from '@/services/format/dates';
import type { Point } from '@/services/maps/points';
import { VIOLET_COLOR_V2, VIOLET_TEXT_COLOR_V2 } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { type Drawing, images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { AppMap } from '@/ui/map/AppMap';
import { StoreDetailCheckoutView } from '@/ui/stores/StoreDetailCheckoutView';
import { usePressGuard } from '@/ui/usePressGuard';
import { slotText } from '../order/saveAgreedOrder';
import type { CheckoutSummaryResponse } from '../state/summary';
import { Card, ChangeLink, Heading } from './parts';
import type { WaysOut } from './useWaysOut';

type Props = { summary: CheckoutSummaryResponse; pin: Point; earlierOrders: number; ways: WaysOut };

const { violetPin, checkoutSummary } = images.svgImages;
const { violetCalender, violetClock, freeDelivery } = checkoutSummary;
const SPAN = { latitudeDelta: 0.0007016433776314557, longitudeDelta: 0.008111000061020945 };

const Line = ({
  Icon,
  text,
  testID,
  children,
}: {
  Icon: Drawing;
  text?: string | null;
  testID: string;
  children?: ReactNode;
}) => (
  <View style={styles.line}>
    <Icon width={normalize(20)} height={normalize(20)} />
    <AppText style={styles.text} testID={testID}>
      {text}
    </AppText>
    {children}
  </View>
);

/** Where and when the SIM comes, or in which store it waits. */
export function DeliveryBlock({ summary, pin, earlierOrders, ways }: Props) {
  const { deliveryType, storeDetails, deliveryAddress, deliveryDate } = summary;
  const store = deliveryType === DeliveryType.STORE_PICKUP && storeDetails;
  const changeMethod = usePressGuard(() =>
    ways.onChangeDeliveryMethodClicked(store ? DeliveryType.STORE_PICKUP : DeliveryType.HOME_DELIVERY),
  );

  if (store) {
    return (
      <>
        <Heading text="checkout_store_text" testID="checkoutYourStoreTxtMsg" />
        <StoreDetailCheckoutView
          name={store.name}
          address={store.address}
          orderListSizeCheckout={earlierOrders}
          onChangeDeliveryMethodClicked={changeMethod}
        />
        <ChangeLink
          text="checkout_change_store"
          onPress={ways.changeStore}
          testID="checkoutChangestoreLinkId"
        />
      </>
    );
  }

  return (
    <>
      <Heading text="checkout_summary_location" testID="checkoutReviewSummaryLocationTextID" />
      <Card>
        <AppMap
          key={`${pin.latitude},${pin.longitude}`}
          isStill
          initialRegion={{ ...pin, ...SPAN }}
          markers={[{ picture: 'pin', point: pin, name: strings('checkout_summary_location') }]}
          style={styles.map}
        />
        <View style={styles.lines}>
          <Line Icon={violetPin} text={deliveryAddress} testID="checkoutDeliveryLocId" />
        </View>
      </Card>
      <ChangeLink
        text="checkout_summary_change_location"
        onPress={() => ways.changeLocation(pin)}
        testID="csChangeLocationBtnId"
      />

      <Heading text="checkout_summary_delivery" testID="checkoutReviewSummaryDeliveryTextID" />
      <Card>
        <View style={styles.lines}>
          <Line
            Icon={violetCalender}
            text={deliveryDate && getDisplayDateForCheckout(deliveryDate)}
            testID="checkoutDateTextId"
          />
          <Line Icon={violetClock} text={deliveryDate && slotText(summary)} testID="checkoutTimeTextId" />
          <Line Icon={freeDelivery} text={strings('free_delivery')} testID="checkoutFreeDeliveryId">
            {!earlierOrders && (
              <AppTouchable
                onPress={changeMethod}
                hitSlop={8}
                style={styles.method}
                testID="changeDeliveryMethod"
              >
                <AppText style={styles.methodText}>{strings('change_delivery_method')}</AppText>
              </AppTouchable>
            )}
          </Line>
        </View>
      </Card>
      <ChangeLink
        text="checkout_summary_reschedule"
        onPress={ways.openSuggestedDeliveryScreen}
        testID="csRescheduleBtnId"
      />
    </>
  );
}

const styles = StyleSheet.create({
  map: { height: 80 },
  lines: { gap: normalize(12), padding: normalize(14) },
  line: { flexDirection: 'row', alignItems: 'center', gap: normalize(10) },
  text: { flexShrink: 1, fontFamily: Gilroy.Semibold, fontSize: normalize(15), color: VIOLET_COLOR_V2 },
  method: { flexShrink: 1 },
  methodText: {
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(13),
    color: VIOLET_TEXT_COLOR_V2,
    textDecorationLine: 'underline',
  },
});
