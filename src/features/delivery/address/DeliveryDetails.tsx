import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { DELIVERY_TYPE } from '@/services/constants/products';
import { isIos } from '@/services/device/platform';
import { orDefaultCentre } from '@/services/maps/points';
import type { ScreenProps } from '@/services/navigation';
import { ADD_ON_SELECTION, PLAN_SELECTION } from '@/services/routes';
import { AppStorage } from '@/services/storage/AppStorage';
import { COLOR_BLACK, MAP_BANNER_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { APP_WINDOW, normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { useOnMount } from '@/ui/hooks/timing';
import { useBackKey } from '@/ui/hooks/useBackKey';
import { KeyboardAwareScrollView } from '@/ui/KeyboardAwareScrollView';
import { PinMap } from '@/ui/map/PinMap';
import { ModalPage, PAGE_MARGIN } from '@/ui/screens/ModalPage';
import { chainOf } from '../state/records';
import { trackJourneyScreen } from '../state/trackJourneyScreen';
import { DeliveryExtraDetails } from './DeliveryExtraDetails';

const { IndicationIcon } = images.svgImages;

/** A newcomer puts the pin on his house and completes the address. */
export function DeliveryDetails({ navigation, route: { params = {} } }: ScreenProps<'DELIVERY_DETAILS'>) {
  const [markerCoord, setMarkerCoord] = useState(() => orDefaultCentre(params.coords));

  useOnMount(() => trackJourneyScreen('location_picker'));
  useBackKey(async () => {
    if (params.deliveryType !== DELIVERY_TYPE.DELIVERY_ONBOARDING) navigation.goBack();
    else if (await AppStorage.getShowAddOnPageOnSignUp()) navigation.navigate(ADD_ON_SELECTION);
    else navigation.navigate(PLAN_SELECTION);
  });

  return (
    <ModalPage title={strings('delivery_details_new_title')}>
      <KeyboardAwareScrollView bounces={false} extraHeight={normalize(150)}>
        <PinMap point={markerCoord} onMove={setMarkerCoord} style={styles.map} testID="deliveryMap" />
        <View style={styles.banner}>
          <IndicationIcon />
          <AppText style={styles.bannerText}>{strings('delivery_map_indication_text')}</AppText>
        </View>
        <DeliveryExtraDetails
          markerCoord={markerCoord}
          chain={{ ...chainOf(params), isInAppp: params.isInAppp ?? false }}
          fromChangeDeliveryType={params.fromChangeDeliveryType}
        />
      </KeyboardAwareScrollView>
    </ModalPage>
  );
}

// The banner stands below the map, whose credit line must stay in sight.
const BANNER = normalize(50);

const styles = StyleSheet.create({
  map: { height: APP_WINDOW.height * (isIos ? 0.35 : 0.47) - BANNER },
  banner: {
    height: BANNER,
    flexDirection: 'row',
    alignItems: 'center',
    gap: normalize(10),
    paddingHorizontal: PAGE_MARGIN,
    backgroundColor: MAP_BANNER_COLOR,
  },
  bannerText: { flex: 1, fontFamily: Gilroy.Semibold, fontSize: normalize(14), color: COLOR_BLACK },
});
