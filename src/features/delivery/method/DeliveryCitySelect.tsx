import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { type City, readCities } from '@/features/numberChoice/state/city';
import { getLocaleInitials, strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { findPosition } from '@/services/maps/findPosition';
import { lookUpAddress } from '@/services/maps/lookUpAddress';
import { type Point, toPoint } from '@/services/maps/points';
import type { ScreenProps } from '@/services/navigation';
import { DELIVERY_DETAILS, VOTE_YOUR_CITY } from '@/services/routes';
import { useSlice } from '@/services/state/appState';
import { COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { extraImages } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/ButtonV2';
import { useOnChange, useOnMount } from '@/ui/hooks/timing';
import { useLoad } from '@/ui/hooks/useRequest';
import { Loader } from '@/ui/loaders/Loader';
import { ModalPage, PAGE_MARGIN } from '@/ui/screens/ModalPage';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { AddressErrorSheet } from '../shared/AddressErrorSheet';
import { chainOf } from '../state/records';
import { NamePicker } from './NamePicker';
import { updateCityonServer } from './saveMethod';

const { citySelect: Backdrop, cityMap: MapPicture } = extraImages;

/** Where the phone is. `city` is empty when the geocoder has answered with none. */
function useWhereabouts() {
  const [found, setFound] = useState<{ position?: Point; city?: string }>({});
  useOnMount(() => {
    findPosition().then(async position => {
      if (!position) return;
      setFound({ position });
      setFound({ position, city: (await lookUpAddress(position))?.address.city ?? '' });
    });
  });
  return found;
}

/** The newcomer confirms his city before he looks for his house. */
export function DeliveryCitySelect({
  navigation,
  route: { params = {} },
}: ScreenProps<'DELIVERY_CITY_SELECT'>) {
  const cities = useSlice('cityReducer').cityList ?? [];
  const errorSheet = useRef<SheetHandle>(null);
  const load = useLoad(() => readCities({ lang: getLocaleInitials() }), {
    onError: () => cities.length || errorSheet.current?.open(),
  });
  const { position, city: detected } = useWhereabouts();
  const [picked, setPicked] = useState<City>();
  const notCoveredSheet = useRef<SheetHandle>(null);

  const wanted = detected === undefined ? '' : params.prevCity || detected;
  const city = picked ?? cities.findLast(({ name }) => name && wanted.includes(name));
  useOnChange(city?.cityId, () => city && !city.isActive && notCoveredSheet.current?.open());

  const confirm = () => {
    if (!city) return;
    updateCityonServer(city);
    const { fromChangeDeliveryType, isFromSession } = params;
    const coords = toPoint(city) ?? position;
    const chain = { ...chainOf(params), isInAppp: false };
    navigation.push(DELIVERY_DETAILS, { ...chain, coords, fromChangeDeliveryType, isFromSession });
  };
  const vote = () => {
    notCoveredSheet.current?.close();
    navigation.push(VOTE_YOUR_CITY, { cityId: city?.cityId });
  };

  return (
    <ModalPage
      title={strings('delivery_city_select_title')}
      titleId="selectsetLocTxtMsg"
      backdrop={<Backdrop width="100%" height="100%" />}
    >
      <ScrollView bounces={false} showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <View style={styles.picture}>
          <MapPicture />
        </View>
        {!!detected && (
          <AppText style={styles.subtitle} testID="permissionEnabledMsg">
            {formate(strings('delivery_city_select_subtitle'), detected)}
          </AppText>
        )}
        <NamePicker kind="city" options={cities} chosen={city} onPick={setPicked} />
      </ScrollView>
      <View style={styles.foot}>
        <Button
          text={strings('delivery_city_select_button')}
          isActive={Boolean(city?.isActive)}
          onPress={confirm}
          testID="deliverySelectConfirmButtonID"
        />
      </View>
      <AddressErrorSheet
        ref={notCoveredSheet}
        message={strings('delivery_city_select_not_covered_msg')}
        firstButtonText={strings('delivery_city_select_bttm_button_1')}
        onFirstButtonPress={vote}
        secondButtonText={strings('delivery_city_select_bttm_button_2')}
        secondButtonOnPress={() => notCoveredSheet.current?.close()}
      />
      {/* Without its cities the page is of no use. Opened again, it asks again. */}
      <ErrorBottomSheet ref={errorSheet} onClose={navigation.goBack} />
      <Loader loading={load.isBusy && !cities.length} />
    </ModalPage>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: PAGE_MARGIN },
  picture: { alignItems: 'center', marginTop: normalize(21), marginBottom: normalize(48) },
  subtitle: {
    marginBottom: normalize(24),
    fontFamily: Gilroy.Medium,
    fontSize: normalize(16),
    color: COLOR_WHITE,
  },
  foot: { paddingBottom: normalize(24) },
});
