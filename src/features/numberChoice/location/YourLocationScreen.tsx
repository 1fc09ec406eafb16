import { useRef } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { divedeArrayIntoChunks } from '@/services/format/records';
import type { ScreenProps } from '@/services/navigation';
import { MSISDN_PLAN_SELECTION } from '@/services/routes';
import { useSlice } from '@/services/state/appState';
import { AQUA_BLUE, COLOR_WHITE, VIOLET_COLOR_V2 } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { extraImages, images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/ButtonV2';
import { FilledBorderButton } from '@/ui/buttons/FilledBorderButton';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { OnBoardingNewheader } from '@/ui/headers/OnBoardingNewheader';
import { useBackKey } from '@/ui/hooks/useBackKey';
import { SheetText, SheetTitle } from '@/ui/sheets/parts';
import { RatioBottomSheet } from '@/ui/sheets/RatioBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';

declare module '@/services/navigation' {
  interface RouteParams {
    YOUR_LOCATION_SCREEN: { city: string; isJoinQelo: boolean };
  }
}

const { tazuWhiteLogo: TazuLogo, mnp } = images.svgImages;
const { ic_city_default: CityPicture } = extraImages;

const MainCities = () => {
  const { cityList } = useSlice('cityReducer');
  const cities = cityList?.filter(({ isActive, priority }) => isActive && Number(priority) === 1) ?? [];
  return (
    <ScrollView contentContainerStyle={styles.cities} bounces={false}>
      <SheetTitle>{strings('available_cities')}</SheetTitle>
      {divedeArrayIntoChunks(cities, 3).map((row, index) => (
        <View key={index} style={styles.row}>
          {row.map(({ cityId, name }) => (
            <View key={cityId} style={styles.tile}>
              <CityPicture width={normalize(116)} height={normalize(91)} />
              <SheetText style={styles.name}>{name}</SheetText>
            </View>
          ))}
        </View>
      ))}
    </ScrollView>
  );
};

/** No SIM is delivered where the newcomer is, but one can be fetched from a store. */
export function YourLocationScreen({ navigation, route }: ScreenProps<'YOUR_LOCATION_SCREEN'>) {
  const { city, isJoinQelo } = route.params;
  const citiesSheet = useRef<SheetHandle>(null);

  // The question for the location, which lies beneath, is answered.
  const leave = () => navigation.pop(2);
  useBackKey(leave);

  const goOn = () => {
    leave();
    navigation.navigate(MSISDN_PLAN_SELECTION, { isJoinQelo });
  };

  return (
    <View style={styles.screen}>
      <FocusAwareStatusBar backgroundColor={VIOLET_COLOR_V2} />
      <OnBoardingNewheader navigation={navigation} backVisible={false} careVisible />
      <ScrollView contentContainerStyle={styles.page} bounces={false}>
        <TazuLogo width={120} height={44} />
        <Image source={mnp.mnpError} resizeMode="contain" style={styles.picture} />
        <AppText style={styles.text} testID="cityInfoId">
          {formate(strings('your_location_permission_sub_title'), city)}
        </AppText>
      </ScrollView>
      <FilledBorderButton
        title={strings('show_me_available_cities')}
        onTap={() => citiesSheet.current?.open()}
        testId="showMeAvailableCitiesBtn"
      />
      <Button text={strings('continue')} onPress={goOn} style={styles.button} testID="continueBtnId" />
      <RatioBottomSheet
        ref={citiesSheet}
        name={strings('available_cities')}
        heightRatio={0.6}
        shouldDragFromTop
        sheetContainerStyle={styles.sheet}
        sheetDraggableIcon={styles.handle}
        RenderComponent={() => <MainCities />}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: VIOLET_COLOR_V2 },
  page: { alignItems: 'center', gap: normalize(32), paddingHorizontal: '7.5%', paddingBottom: 16 },
  picture: { width: normalize(240), height: normalize(240) },
  text: {
    fontFamily: Gilroy.Medium,
    fontSize: normalize(14),
    lineHeight: normalize(18.2),
    color: COLOR_WHITE,
    textAlign: 'center',
  },
  button: { marginTop: 0, marginBottom: normalize(24), backgroundColor: AQUA_BLUE },
  sheet: {
    width: '100%',
    borderRadius: 0,
    borderTopStartRadius: normalize(20),
    borderTopEndRadius: normalize(20),
  },
  handle: { width: normalize(65), height: 6 },
  cities: { gap: 16, padding: 8 },
  row: { flexDirection: 'row' },
  tile: { flex: 1, alignItems: 'center' },
  name: { fontSize: normalize(13) },
});
